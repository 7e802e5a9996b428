import { TestBed } from '@angular/core/testing';
import { FormattedText } from './formatted-text';

it('opens a link outside the app, and runs nothing that the text brings', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue({} as Window);
  const text = TestBed.createComponent(FormattedText);
  text.componentRef.setInput('html', '<a href="https://a.example/b" onclick="alert(1)"><b>Rules</b></a>');
  await text.whenStable();
  const host: HTMLElement = text.nativeElement;
  expect(host.querySelector('a')!.onclick).toBeNull();
  const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
  host.querySelector('b')!.dispatchEvent(tap);
  expect(tap.defaultPrevented).toBe(true);
  expect(open).toHaveBeenCalledWith('https://a.example/b', '_blank');
});
