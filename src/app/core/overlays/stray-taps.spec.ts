import { ignoreStrayTaps } from './stray-taps';

describe('taps that follow each other', () => {
  const heard: string[] = [];
  const add = (name: string, parent: Element = document.body): HTMLElement => {
    const element = parent.appendChild(document.createElement(name));
    element.addEventListener('click', ({ target }) => target === element && heard.push(name));
    return element;
  };
  const tap = (element: Element, clientX = 100) =>
    element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX }));

  beforeAll(ignoreStrayTaps);
  beforeEach(async () => {
    document.body.replaceChildren();
    await new Promise((resolve) => setTimeout(resolve, 350));
    heard.length = 0;
  });

  it('press nothing that lies beneath the dialog that the first has closed', () => {
    const alert = add('ion-alert');
    tap(add('button', alert));
    alert.remove();
    const page = add('a');
    tap(page);
    tap(page);
    expect(heard).toEqual(['button']);
    tap(page, 300);
    expect(heard).toEqual(['button', 'a']);
  });

  it('leave the dialog open that the first has opened, and press its buttons', () => {
    tap(add('a'));
    const alert = add('ion-alert');
    tap(add('ion-backdrop', alert));
    tap(add('button', alert));
    expect(heard).toEqual(['a', 'button']);
  });

  it('all count where nothing has opened or closed', () => {
    const gift = add('button');
    for (let taps = 0; taps < 3; taps++) tap(gift);
    expect(heard).toHaveLength(3);
  });
});
