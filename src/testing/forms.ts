import { ComponentFixture } from '@angular/core/testing';

/** Types into the fields of a page, one after the other. */
export async function fill(fixture: ComponentFixture<unknown>, ...texts: string[]): Promise<void> {
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const fields = page.querySelectorAll<HTMLInputElement>('input:not([type=checkbox]), textarea');
  texts.forEach((text, index) => {
    fields[index].value = text;
    fields[index].dispatchEvent(new Event('input'));
  });
  await fixture.whenStable();
}

/** Sends the form of a page, and waits until that has ended. */
export async function submit(fixture: ComponentFixture<unknown>): Promise<void> {
  await fixture.whenStable();
  const button: HTMLButtonElement = fixture.nativeElement.querySelector('[uiSubmit]');
  button.click();
  await vi.waitFor(async () => {
    await fixture.whenStable();
    if (button.isConnected) expect(button.disabled).toBe(false);
  });
}

/** What is wrong, field by field. */
export const faults = (fixture: ComponentFixture<unknown>) =>
  [...(fixture.nativeElement as HTMLElement).querySelectorAll('ui-fault')].map((fault) => fault.textContent);

/** Puts what a fixture shows into a sheet. */
export function inSheet(fixture: ComponentFixture<unknown>) {
  const dismiss = vi.fn();
  const sheet = Object.assign(document.createElement('ion-modal'), { dismiss });
  document.body.append(sheet);
  sheet.append(fixture.nativeElement);
  return dismiss;
}
