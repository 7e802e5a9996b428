/*
 * Checks what becomes of foreign HTML on its way to the page, and where a tap on its links leads.
 * The tests go through the rendered component, so they cover its own cleaning together with
 * Angular's sanitizer for innerHTML.
 */
import { TestBed } from '@angular/core/testing';
import { FormattedText } from './formatted-text';

function show(html: string): HTMLElement {
  const fixture = TestBed.createComponent(FormattedText);
  fixture.componentRef.setInput('html', html);
  fixture.detectChanges();
  return fixture.nativeElement;
}

it('a text cannot look like a part of the app', () => {
  const text = show('<div class="sheet" style="position: fixed"><button class="spot">Sign in</button></div>');
  // The first element is the component's own div. Within it the class is taken off by the
  // component, while the sanitizer drops the style and the button but keeps the button's words.
  expect(text.firstElementChild!.innerHTML).toBe('<div>Sign in</div>');
});

it('shows photos, and no drawing that is its own address', () => {
  const drawing = 'data:image/svg+xml,<svg/>';
  // The last address hides the same kind of drawing behind capitals, a line break, a tab and
  // blanks.
  const pictures = ['stage.jpg', 'data:image/png;base64,AA==', drawing, ` DATA:\n ima\tge/svg+xml,`];
  // The picture with srcset alone has no src, so if it stayed, the list below would hold a null.
  const text = show(pictures.map((src) => `<img src="${src}">`).join('') + `<img srcset="${drawing} 1x">`);
  const shown = [...text.querySelectorAll('img')].map((picture) => picture.getAttribute('src'));
  expect(shown).toEqual(pictures.slice(0, 2));
});

it('opens a link outside the app, and runs nothing that the text brings', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue({} as Window);
  const text = show('<a href="https://a.example/b" onclick="alert(1)"><b>Rules</b></a>');
  expect(text.querySelector('a')!.onclick).toBeNull();
  // It has to bubble from the b to the host's listener, and be cancelable for defaultPrevented to
  // tell anything.
  const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
  text.querySelector('b')!.dispatchEvent(tap);
  expect(tap.defaultPrevented).toBe(true);
  expect(open).toHaveBeenCalledWith('https://a.example/b', '_blank');
  open.mockRestore();
});

it.each([
  ['https://karvio.example/terms', 'the browser'],
  ['mailto:help@karvio.example', 'the phone'],
  ['tel:+60123456001', 'the phone'],
  ['/tabs/home', 'nowhere'],
  ['karvio://pay', 'nowhere'],
])('a link to %s leads to %s', (address, place) => {
  const open = vi.spyOn(window, 'open').mockReturnValue({} as Window);
  const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
  show(`<a href="${address}"><b>Here</b></a>`).querySelector('b')!.dispatchEvent(tap);
  const isOpened = open.mock.calls.length > 0;
  // A tap that is neither opened nor prevented is left to the platform, which is how mailto and
  // tel reach the phone.
  expect(isOpened ? 'the browser' : tap.defaultPrevented ? 'nowhere' : 'the phone').toBe(place);
  open.mockRestore();
});
