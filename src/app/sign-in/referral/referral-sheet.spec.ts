/*
 * Renders ReferralSheet with mocks for the dialogs, the scanner and the referral lookup, and works
 * it through its real input and buttons. Every test begins with open(), which resets the mocks,
 * builds the sheet and returns its elements with helpers to type and tap. Results are read from
 * what the sheet closes with, the dialogs it shows and the text left in the field.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { inSheet } from '../../../testing/forms';
import { settled } from '../../../testing/settled';
import { Dialogs } from '../../core/overlays/dialogs';
import { Scanner } from '../../core/scanner';
import { ReferralCheck } from '../../core/user/referral-check';
import { ReferralSheet } from './referral-sheet';

describe('who sent a new guest', () => {
  let dismiss = vi.fn();
  const find = vi.fn();
  const scan = vi.fn();
  const message = vi.fn();

  async function open(needsCode = true, code = '') {
    // Clears queued answers too, so a test must set up its scans after open().
    vi.resetAllMocks();
    // Covers the three outcomes that the sheet tells apart: AB12 is known, offline gives no
    // answer, and anything else belongs to nobody.
    find.mockImplementation(async (code: string) => {
      if (code === 'offline') throw new Error();
      return code === 'AB12' ? 'AB12' : undefined;
    });
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: Dialogs, useValue: { message } },
        { provide: Scanner, useValue: { scan } },
        { provide: ReferralCheck, useValue: { find } },
      ],
    });
    const sheet = TestBed.createComponent(ReferralSheet);
    sheet.componentRef.setInput('needsCode', needsCode);
    sheet.componentRef.setInput('code', code);
    dismiss = inSheet(sheet);
    await sheet.whenStable();
    const field = sheet.nativeElement.querySelector('input') as HTMLInputElement;
    const next = sheet.nativeElement.querySelector('.spot') as HTMLButtonElement;
    const tap = async (button: HTMLElement) => {
      button.click();
      await settled();
    };
    // Waits for rendering after the input event, because the submit button may still be disabled
    // until then and a click on it would do nothing.
    const type = async (code: string) => {
      field.value = code;
      field.dispatchEvent(new Event('input'));
      await sheet.whenStable();
    };
    const skip = sheet.nativeElement.querySelector('.link') as HTMLElement;
    return {
      field,
      next,
      skip,
      tap,
      type,
      scanner: sheet.nativeElement.querySelector('.round') as HTMLElement,
    };
  }

  // A row has either closes, the id that the sheet closes with, or told, the dialog title, with
  // left as the text that remains. XX is removed only where no code is needed; offline stays,
  // since it was never judged.
  const typed = [
    { needsCode: true, code: ' AB12 ', closes: 'AB12' },
    { needsCode: true, code: 'XX', told: 'login2.Invalid Referral Code!', left: 'XX' },
    { needsCode: true, code: 'offline', told: 'swal.Something Went Wrong', left: 'offline' },
    { needsCode: false, code: 'XX', told: 'login2.Invalid Referral Code!', left: '' },
    { needsCode: false, code: '', closes: '' },
  ];
  for (const { needsCode, code, closes, told, left } of typed) {
    it(`${needsCode ? 'needed' : 'welcome'}: "${code}" ${told ? `is told "${told}"` : `closes with "${closes}"`}`, async () => {
      const { field, next, tap, type } = await open(needsCode);
      await type(code);
      await tap(next);
      expect(dismiss.mock.calls).toEqual(told ? [] : [[closes]]);
      // Without a dialog there is no last call, so both sides are undefined.
      expect(message.mock.lastCall?.[0].title).toBe(told);
      if (told) expect(field.value).toBe(left);
    });
  }

  it('waits for a code that is needed', async () => {
    expect((await open()).next.disabled).toBe(true);
  });

  it('keeps to whom the link names, when the guest names nobody', async () => {
    const { tap, type, skip } = await open(false, 'MEI01');
    // The typed XX must not matter: skipping closes with the code input, not with the field.
    await type('XX');
    await tap(skip);
    expect(dismiss).toHaveBeenCalledExactlyOnceWith('MEI01');
  });

  it('scans on until a code is known, in our own form or as it stands', async () => {
    const { field, tap, scanner } = await open();
    // The empty text and the menu are each looked up, found unknown and answered with a dialog,
    // which makes two messages before the third scan succeeds.
    scan.mockResolvedValueOnce('').mockResolvedValueOnce('a menu');
    scan.mockResolvedValueOnce('{"type":"referralCode","short_id":"AB12"}');
    await tap(scanner);
    expect(message).toHaveBeenCalledTimes(2);
    expect(field.value).toBe('AB12');

    // A lookup without an answer ends the loop, so this is the fourth scan and no fifth follows.
    scan.mockResolvedValueOnce('offline');
    await tap(scanner);
    expect(scan).toHaveBeenCalledTimes(4);
  });
});
