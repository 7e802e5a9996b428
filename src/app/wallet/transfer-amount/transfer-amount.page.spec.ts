/*
 * Renders the transfer page with a stubbed desk and taps its button, to check when a transfer is
 * sent, when it is held back and what the guest is told afterwards. The desk's signals and mocks
 * are shared by the cases, so they are put back before each one. The last case tests the fee and
 * the masking of phone numbers without a page.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { TokenService } from '../../core/account/token.service';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { held, publish } from '../../core/held';
import { Dialogs } from '../../core/overlays/dialogs';
import { TransferReceiver } from '../../shared/transfers/receivers';
import { TransferWay } from '../../shared/transfers/transfer-way';
import { TransferAmountPage } from './transfer-amount.page';
import { TransferDesk, feeOf, maskString } from './transfer-desk';

describe('a transfer', () => {
  const message = vi.fn();
  const confirm = vi.fn();
  const warn = vi.fn();
  // One package of 100 gems without a fee is on offer, which the balances in the cases are
  // measured against.
  const desk = {
    lookup: { state: signal('loading'), again: vi.fn() },
    receiver: signal<TransferReceiver | undefined>(undefined),
    packages: { value: signal([{ id: 1, kgem: 100, fee: 0 }]), state: signal('there'), again: vi.fn() },
    send: vi.fn(),
    conclude: vi.fn(async () => undefined),
  };

  // The default balance equals the price, so the cases that send also show that having exactly
  // enough will do.
  async function open(balance = 100): Promise<HTMLButtonElement> {
    const kgemBalance = held(0);
    publish(kgemBalance, balance);
    const store = { kgemBalance, countriesInfo: { signal: signal([]) } };
    const edition = { store, is: (name: string) => name === 'china', path: String, country: () => 'china' };
    // The page has providers of its own, and those win over the ones of the module. The desk
    // therefore has to be replaced through `overrideComponent`.
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        { provide: Edition, useValue: edition },
        { provide: Dialogs, useValue: { confirm, message } },
        { provide: NavController, useValue: {} },
        { provide: Places, useValue: {} },
        { provide: TokenService, useValue: { onLogout: vi.fn() } },
        { provide: TransferWay, useValue: { warn } },
      ],
    }).overrideComponent(TransferAmountPage, {
      set: { providers: [{ provide: TransferDesk, useValue: desk }] },
    });
    const fixture = TestBed.createComponent(TransferAmountPage);
    // The button is looked up after rendering has settled; before that it might not be there.
    await fixture.whenStable();
    return fixture.nativeElement.querySelector('.spot');
  }

  beforeEach(() => {
    vi.clearAllMocks();
    // The receiver is a signal and not a mock, so clearing the mocks leaves it as the last case
    // set it.
    desk.receiver.set({ uid: 'cn-02' });
  });
  afterEach(() => localStorage.clear());

  it('goes out once until it is answered', async () => {
    let answer = (_: object) => undefined as void;
    // A promise runs its function at once, so `answer` already holds the real `resolve` before the
    // page opens. The transfer then stays unanswered until the case calls it.
    desk.send.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const button = await open();
    // The three taps come in one go while the first transfer is still open, so a second request
    // would show up in the count.
    for (let taps = 0; taps < 3; taps++) button.click();
    expect(desk.send).toHaveBeenCalledOnce();
    answer({ is: 'accepted', reply: {} });
    await vi.waitFor(() => expect(desk.conclude).toHaveBeenCalledOnce());
  });

  it('stays here as long as nobody is known to get it', async () => {
    // Undoes the receiver from `beforeEach` before the page is created.
    desk.receiver.set(undefined);
    (await open()).click();
    await vi.waitFor(() => expect(warn).toHaveBeenCalledWith('transfer.No user found'));
    expect(desk.send).not.toHaveBeenCalled();
  });

  it('needs as many gems as it has', async () => {
    // One gem short of the package: the guest gets a message and nothing is sent.
    (await open(99)).click();
    await vi.waitFor(() => expect(message).toHaveBeenCalledOnce());
    expect(desk.send).not.toHaveBeenCalled();
  });

  // `success: 0` is told as too few gems, `limitTime` as a wait, and a refusal with neither gets
  // the general words.
  for (const [outcome, said] of [
    [{ is: 'refused', reply: { success: 0 } }, { title: expect.stringContaining('enought') }],
    [{ is: 'refused', reply: { limitTime: 8 } }, { title: expect.stringContaining('wait') }],
    [{ is: 'refused', reply: {} }, { title: 'swal.Something Went Wrong' }],
  ] as const)
    it(`tells why it has not arrived: ${JSON.stringify(outcome)}`, async () => {
      desk.send.mockResolvedValue(outcome);
      (await open()).click();
      // A click returns no promise to await, so the case polls until the page has dealt with the
      // answer.
      await vi.waitFor(() => expect(message).toHaveBeenCalledWith(expect.objectContaining(said)));
      expect(desk.conclude).not.toHaveBeenCalled();
    });

  it('may have arrived when no answer came: the guest is led to see', async () => {
    // After a lost answer the gems may be gone. The page must not report a failure, which would
    // invite a second transfer, so it asks with `confirm` instead.
    desk.send.mockResolvedValue({ is: 'lost' });
    (await open()).click();
    await vi.waitFor(() => expect(confirm).toHaveBeenCalledOnce());
    expect(message).not.toHaveBeenCalled();
  });

  it('shows the fee to the last digit, and of a phone number only the end', () => {
    // 15 gems at 2.5 percent are 0.375, and no digit is rounded away.
    expect(feeOf({ id: 1, kgem: 15, fee: 2.5 })).toBe(0.375);
    // Twelve signs become ten stars and the last two digits; a text of two signs or none stays as
    // it is. `map` also passes index and list, so an optional second parameter of `maskString`
    // would be filled here.
    expect(['+60123456789', '12', ''].map(maskString)).toEqual(['**********89', '12', '']);
  });
});
