import { TestBed } from '@angular/core/testing';
import { FormattedText } from './formatted-text';

it('a link in a formatted text opens beside the app', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue({} as Window);
  const fixture = TestBed.createComponent(FormattedText);
  fixture.componentRef.setInput('html', '<p>Read <a href="https://rules.example/1"><b>this</b></a></p>');
  fixture.detectChanges();
  const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
  fixture.nativeElement.querySelector('b').dispatchEvent(tap);
  expect(tap.defaultPrevented).toBe(true);
  expect(open).toHaveBeenCalledExactlyOnceWith('https://rules.example/1', '_blank');
});
