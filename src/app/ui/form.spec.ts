/*
 * Drives a whole form through its real fields, from the click on the button to the faults on the
 * page. PartyPage holds the draft and its rules, and open() renders it and hands back the few
 * handles that the tests share. One test follows a form that may not be sent, the other a form
 * that is sent twice. After each change the tests wait until Angular is stable, since the faults
 * are read from the DOM.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormField, form, maxLength, min, required } from '@angular/forms/signals';
import { appProviders } from '../../testing/app-providers';
import { ChoiceField } from './choice-field';
import { DateField } from './date-field';
import { Field } from './field';
import { Form, Submit } from './form';

@Component({
  imports: [ChoiceField, DateField, Field, Form, FormField, Submit],
  template: `
    <form [uiForm]="fields" [send]="send">
      <ui-field label="Name"><input [formField]="fields.name" /></ui-field>
      <ui-field label="Guests"><input type="number" [formField]="fields.guests" /></ui-field>
      <ui-field label="Wish"><textarea [formField]="fields.wish"></textarea></ui-field>
      <ui-choice-field label="Stage" [choices]="stages" [formField]="fields.stage" />
      <ui-date-field label="Day" [formField]="fields.day" />
      <button uiSubmit>Send</button>
    </form>
  `,
})
class PartyPage {
  readonly stages = [{ value: 'big', label: 'Big' }];
  readonly draft = signal({ name: '', guests: 0, wish: '', stage: '', day: '' });
  /**
   * The empty draft breaks four of these rules: three fields are missing, and 0 guests are fewer
   * than 2. The empty wish is within its 200 characters, so one field stays without a fault.
   */
  readonly fields = form(this.draft, (path) => {
    required(path.name);
    min(path.guests, 2);
    maxLength(path.wish, 200);
    required(path.stage);
    required(path.day);
  });
  readonly send = vi.fn();
}

describe('a form', () => {
  async function open() {
    TestBed.configureTestingModule({ providers: [appProviders] });
    const fixture = TestBed.createComponent(PartyPage);
    const host: HTMLElement = fixture.nativeElement;
    // Focus and the submit that a click sets off both need the form to be in the document.
    document.body.append(host);
    await fixture.whenStable();
    // The type comes from the host of Submit, so the button is found only if that directive is
    // applied.
    const button = host.querySelector<HTMLButtonElement>('[type=submit]')!;
    return {
      page: fixture.componentInstance,
      button,
      // Read anew at each call, in the order of the template: name, guests, wish, stage, day.
      faults: () => [...host.querySelectorAll('ui-fault')].map(({ textContent }) => textContent),
      async submit() {
        button.click();
        await fixture.whenStable();
      },
      settle: () => fixture.whenStable(),
    };
  }

  it('names what is missing once it is sent, and goes there', async () => {
    const { page, faults, submit, settle } = await open();
    expect(faults().join('')).toBe('');
    await submit();
    expect(faults()).toEqual(['ui.Missing', 'ui.At least', '', 'ui.Missing', 'ui.Missing']);
    expect(document.activeElement).toBe(document.querySelector('input'));
    // Only the value changes here, with no second submit: the fault must go by itself.
    page.fields.name().value.set('Mei');
    await settle();
    expect(faults()[0]).toBe('');
    expect(page.send).not.toHaveBeenCalled();
  });

  it('is sent once at a time, and as often as it takes', async () => {
    const { page, button, submit, settle } = await open();
    // Keeps every rule, for otherwise send would not be called at all.
    const filled = { name: 'Mei', guests: 4, wish: '', stage: 'big', day: '2030-01-01' };
    page.draft.set(filled);
    let answer = () => {};
    // The promise stays open until the test calls answer, which holds the form in the state of
    // being sent.
    page.send.mockImplementation(() => new Promise<void>((resolve) => (answer = resolve)));
    await submit();
    await submit();
    expect(page.send).toHaveBeenCalledOnce();
    expect(button.disabled).toBe(true);
    answer();
    await vi.waitFor(() => expect(page.fields().submitting()).toBe(false));
    await settle();
    // A send that succeeds must not empty or reset the draft.
    expect(page.draft()).toEqual(filled);
    await submit();
    expect(page.send).toHaveBeenCalledTimes(2);
  });
});
