/*
 * Runs the payment desk against a fake database, a mocked HTTP backend and stubbed dialogs, and
 * judges a payment by its requests, invoices and messages. A test usually opens one edition,
 * starts a payment without awaiting it, answers the requests in the order in which they go out,
 * and only then awaits the result. The mocks, the referral signal and the purchase are shared, so
 * beforeEach resets what an earlier test may have left. The last group pays in China, often twice
 * in a row: the second attempt shows what the desk has kept of the first.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { apiBaseUrl, chinaApiBaseUrl } from '../../../environments/environment';
import { appProviders } from '../../../testing/app-providers';
import { FakeDatabase } from '../../../testing/fake-database';
import { runAs } from '../../../testing/run-as';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { SessionScope } from '../../core/session/session-scope';
import { PaymentDesk } from './payment-desk';
import { Purchase } from './purchase';

describe('the payment desk', () => {
  // The loading covers now shown. Each call of load adds an object of its own and returns the
  // function that takes away just that one, so a cover left behind keeps the size above 0.
  const covers = new Set<object>();
  // Says yes unless a test overrides it for one question; clearing the mocks between tests keeps
  // this answer.
  const confirm = vi.fn(async () => true);
  const message = vi.fn(async () => undefined);
  const load = () => {
    const cover = {};
    covers.add(cover);
    return () => void covers.delete(cover);
  };
  // Opens no real window. It returns an object because null is what a browser gives for a blocked
  // popup.
  const page = vi.spyOn(window, 'open').mockReturnValue({} as Window);
  let database: FakeDatabase & { push(path: string, value: unknown): Promise<string> };
  let http: HttpTestingController;
  let desk: PaymentDesk;

  // Writable, because the desk itself empties a code that was refused.
  const referral = signal('');
  // Shared by all tests: one that needs other values spreads it into a copy.
  const purchase: Purchase = {
    caller: 'shop',
    type: 'topup',
    amount: 1990,
    price: 'RM 19.90',
    gateways: {},
    campaign: null,
    referral,
    fields: { kcredit: 500 },
    packageId: 7,
  };

  function open(edition: 'international' | 'china' = 'international'): void {
    // The fake gets a push with the fixed key K1, so that tests can foretell the order's id and
    // the path of its invoice. A second push to the same path would overwrite the first.
    database = Object.assign(new FakeDatabase(), {
      push: async (path: string, value: unknown) => {
        await database.set(`${path}/K1`, value);
        return 'K1';
      },
    });
    TestBed.configureTestingModule({
      providers: [
        ...appProviders,
        { provide: Dialogs, useValue: { confirm, message, load } },
        { provide: RealtimeDatabase, useValue: database },
      ],
    });
    runAs(edition);
    TestBed.inject(DataService).updateUser({ uid: 'U1' });
    http = TestBed.inject(HttpTestingController);
    desk = TestBed.inject(PaymentDesk);
  }

  // The desk does asynchronous work before it sends, and expectOne throws until the request is
  // there, so it is tried again for up to five seconds. Paths under /user belong to the China
  // backend; a China request with another path needs its full address, as in the membership test.
  const request = (path: string) =>
    vi.waitFor(() => http.expectOne((path.startsWith('/user') ? chinaApiBaseUrl : apiBaseUrl) + path), 5_000);

  beforeEach(() => {
    vi.clearAllMocks();
    referral.set('');
  });
  // Holds for every test, so each must answer all requests and await its payments: a request left
  // open, a cover still shown or a busy desk fails it even if its own expectations were met.
  afterEach(() => {
    http.verify();
    expect(covers.size).toBe(0);
    expect(desk.busy()).toBe(false);
  });

  it('takes one payment at a time, and hands the guest to the page for it', async () => {
    open();
    const first = desk.pay('fomoPay', purchase);
    // Begun while the first still runs. It must settle without an order of its own, which is why
    // no billplz invoice may exist at the end.
    const second = desk.pay('billplz', purchase);
    const asked = await request('/fomoPay');
    // The request carries campaign as null, whereas invoiceOf leaves null out of the stored
    // record.
    expect(asked.request.body).toEqual({ type: 'topup', amount: 1990, orderid: 'K1', campaign: null });
    expect(covers.size).toBe(1);
    asked.flush({ url: 'https://pay/1' });
    await Promise.all([first, second]);
    expect(page).toHaveBeenCalledExactlyOnceWith('https://pay/1', '_blank');
    expect(database.read('billplz')).toBeUndefined();
  });

  it('orders nothing for a code that nobody has, and empties it', async () => {
    open();
    // The spaces must be gone when the code is checked: ' NOBODY ' is asked for as 'NOBODY'.
    referral.set(' NOBODY ');
    const paying = desk.pay('fomoPay', purchase);
    const check = await request('/api/checkAmbassadorCode2');
    expect(check.request.body).toEqual({ code: 'NOBODY' });
    check.flush({ isExists: 0 });
    await paying;
    expect(referral()).toBe('');
    expect(message).toHaveBeenCalledWith(expect.objectContaining({ title: 'swal.Wrong Referral Code' }));
    // The check comes before the invoice, so a refused code leaves no record behind.
    expect(database.read('fomopayinvoice')).toBeUndefined();
  });

  // A reply with status 200 but no url counts as a failure just as status 400 does, and both give
  // the same single message.
  it.each([
    ['an answer without the page', { success: 0 }, {}],
    ['a refusal', null, { status: 400, statusText: 'Bad Request' }],
  ])('says when a payment has not begun: %s', async (_, reply, options) => {
    open();
    const paying = desk.pay('fomoPay', purchase);
    (await request('/fomoPay')).flush(reply, options);
    await paying;
    expect(message).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ text: 'swal.Payment unsuccessful' }),
    );
    expect(page).not.toHaveBeenCalled();
  });

  it.each([0, 1])(
    'sends nothing without a network, and says so at once: after %i questions',
    async (questions) => {
      open();
      const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
      // Only the first look at the network finds it. With 1 the guest is still asked and the
      // connection is gone afterwards; with 0 it is missing from the start and no question comes.
      if (questions) online.mockReturnValueOnce(true);
      await desk.pay('glyCard', purchase, { savedCard: true });
      online.mockRestore();
      expect(confirm).toHaveBeenCalledTimes(questions);
      expect(message).toHaveBeenCalledExactlyOnceWith(
        expect.objectContaining({ text: 'swal.Nothing was sent' }),
      );
    },
  );

  // Only code 0000 gives true. Status 502 leaves open whether the card was charged, so the result
  // is false, but the text must not call the payment unsuccessful.
  it.each([
    ['paid', { data: { error: { code: '0000' } } }, {}, true, 'swal.Payment completed'],
    ['declined', { data: { error: { code: '51' } } }, {}, false, 'swal.Payment unsuccessful'],
    [
      'lost on the way, so it may be paid',
      null,
      { status: 502, statusText: 'Bad Gateway' },
      false,
      'swal.We will update you when payment is received',
    ],
  ])('tells what has become of a saved card: %s', async (_, reply, options, isPaid, text) => {
    open();
    const means = { savedCard: true, more: async () => ({ token: 'T1' }) };
    const paying = desk.pay('glyCard', purchase, means);
    (await request('/glyAuthorized')).flush(reply, options);
    expect(await paying).toBe(isPaid);
    expect(message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ text }));
  });

  it('charges no saved card without a yes', async () => {
    open();
    // Overrides the usual yes for one question only.
    confirm.mockResolvedValueOnce(false);
    expect(await desk.pay('glyCard', purchase, { savedCard: true })).toBe(false);
    expect(database.read('glyPayment')).toBeUndefined();
  });

  it('invoices a membership to the guest whose record is still on its way', async () => {
    open('china');
    const store = TestBed.inject(ChinaDataService);
    const paying = desk.pay('fomoPay', { ...purchase, caller: 'membership', type: 'newmembership' });
    // This change brings an email but no uid, so it must not be enough to go on; the invoice is
    // expected under the uid that the next line brings.
    store.changeUser({ tappay_email: 'me@home' });
    store.updateNewUser({ uid: 'cn-01' });
    const asked = await vi.waitFor(() => http.expectOne(`${chinaApiBaseUrl}/fomoPay`));
    expect(database.read('fomopayinvoice/K1')).toMatchObject({ uid: 'cn-01' });
    asked.flush({ url: 'https://pay/1' });
    await paying;
  });

  it('leaves another guest’s invoice alone that was begun at the same moment', async () => {
    open();
    // The clock stands still so that the id made from it is already taken by the other guest's
    // invoice. The desk must move on by one, from 1800000000000 to 1800000000001, and leave the
    // first record untouched.
    const now = 1_800_000_000_000;
    vi.spyOn(Date, 'now').mockReturnValue(now);
    await database.set(`krungsriPayment/${now}`, { uid: 'another' });
    const paying = desk.pay('krungsri', purchase);
    const asked = await request('/krungsriPayment');
    vi.mocked(Date.now).mockRestore();
    expect(asked.request.body.orderid).toBe(String(now + 1));
    expect(database.read(`krungsriPayment/${now}`)).toEqual({ uid: 'another' });
    asked.flush({ data: { success: 'false' } });
    await paying;
  });

  it('lets the China backend make the order, and empties a code that it refuses', async () => {
    open('china');
    referral.set('NOBODY');
    const paying = desk.pay('rev_fpx', { ...purchase, additional: 1 });
    // In China the guest's record is asked for first, and the order goes out only after its
    // answer.
    (await request('/user/getUserInfo')).flush({ success: 1, data: {} });
    const asked = await request('/user/createRevenueMonster');
    // No separate check of the code takes place here: it travels with the order, and the refusal
    // comes back as the order's answer. The desk names the package and lets the backend set the
    // price, so no amount is sent.
    expect(asked.request.body).toEqual({
      referralCode: 'NOBODY',
      campaign: null,
      package_id: 7,
      type: 'topup',
      location: null,
      selectedAdditional: 1,
      payment_method: 'fpx',
      savecard: true,
    });
    asked.flush({ success: 0, code: 0 });
    await paying;
    expect(referral()).toBe('');
    expect(message).toHaveBeenCalledWith(expect.objectContaining({ title: 'swal.Wrong Referral Code' }));
  });

  // Both answers have success 1, so that flag alone does not mean paid: with code 51 the card was
  // declined.
  it.each([
    ['0000', true, 'swal.Payment completed'],
    ['51', false, 'swal.Payment unsuccessful'],
  ])('goes by the code that the China backend gives for a saved card: %s', async (code, isPaid, text) => {
    open('china');
    const paying = desk.pay('glyCard', purchase, { savedCard: true });
    (await request('/user/getUserInfo')).flush({ success: 1, data: {} });
    (await request('/user/glyAuthorized')).flush({ success: 1, code });
    expect(await paying).toBe(isPaid);
    expect(message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ text }));
  });

  describe('in China, where the frame that tells of a top-up may be lost', () => {
    // Without an argument the sum is undefined, as for a guest who has never topped up.
    const record = (svip_total_kgem?: number) => ({ success: 1, data: { svip: { svip_total_kgem } } });
    const paidWord = expect.objectContaining({ text: 'swal.Payment completed' });
    const unclear = expect.objectContaining({ text: 'swal.It may be done already' });

    /** The guest's record, where it comes. */
    async function tell(told?: object): Promise<void> {
      const asked = await request('/user/getUserInfo');
      // Without a record the request is refused with 403, and the desk must go on without knowing
      // the sum.
      if (told) asked.flush(told);
      else asked.flush(null, { status: 403, statusText: 'Forbidden' });
    }

    /** Pays on the gateway's page. */
    async function payThere(before: object | undefined = record(500)): Promise<void> {
      open('china');
      // The session and the phone's own sum of 500 are in place before the payment starts.
      TestBed.inject(SessionScope).begin();
      TestBed.inject(ChinaDataService).updateUserSVIP({ svip_total_kgem: 500 });
      const paying = desk.pay('fomoPay', purchase);
      await tell(before);
      (await request('/user/createFomoPay')).flush({ success: 1, url: 'https://pay/1' });
      await paying;
    }

    it('a later record tells it, once', async () => {
      await payThere();
      const store = TestBed.inject(ChinaDataService);
      // Still 500, as before the payment, so it tells nothing. The rise to 1,000 does, and the
      // same 1,000 once more must not bring a second message.
      store.updateUserSVIP({ svip_total_kgem: 500 });
      store.updateUserSVIP({ svip_total_kgem: 1_000 });
      await vi.waitFor(() => expect(message).toHaveBeenCalledWith(paidWord), { timeout: 4_000 });
      store.updateUserSVIP({ svip_total_kgem: 1_000 });
      expect(message).toHaveBeenCalledOnce();
    });

    it.each([
      ['the record has risen', record(500), record(1_000), paidWord],
      ['it was the first top-up', record(), record(500), paidWord],
      ['only the phone knew the sum from before', undefined, record(1_000), paidWord],
      ['nobody can tell what has become of it', record(500), undefined, unclear],
    ])('the same goods are not paid again: %s', async (_, before, now, word) => {
      await payThere(before);
      // Another gateway but the same package. No createBillPlz request is answered here, so an
      // order sent all the same would keep the payment from settling.
      const again = desk.pay('billplz', purchase);
      await tell(now);
      await again;
      expect(message).toHaveBeenCalledExactlyOnceWith(word);
    });

    it('nor are they once the page for others was left, though an answer is lost on the way', async () => {
      await payThere();
      // Package 8 is other goods, so its order goes through while package 7 is still open. Package
      // 7 must not be forgotten over it.
      const left = desk.pay('fomoPay', { ...purchase, packageId: 8 });
      await tell(record(500));
      (await request('/user/createFomoPay')).flush({ success: 1, url: 'https://pay/2' });
      await left;
      const again = desk.pay('billplz', purchase);
      // A broken connection has the record asked for again, unlike the 403 in tell, which is taken
      // as the answer.
      (await request('/user/getUserInfo')).error(new ProgressEvent('error'));
      await tell(record(1_000));
      await again;
      expect(message).toHaveBeenCalledExactlyOnceWith(paidWord);
    });

    it('an order that led nowhere leaves nothing open', async () => {
      open('china');
      TestBed.inject(SessionScope).begin();
      // The second round gets no record. If the failed order of the first round still counted as
      // open, the desk would have to say that it may be done already; instead it orders again.
      for (const told of [record(500), undefined]) {
        const paying = desk.pay('billplz', purchase);
        await tell(told);
        (await request('/user/createBillPlz')).flush(null, { status: 502, statusText: 'Bad Gateway' });
        await paying;
      }
      expect(message).not.toHaveBeenCalledWith(unclear);
    });

    it('nor does a card that was declined', async () => {
      open('china');
      TestBed.inject(SessionScope).begin();
      const declined = desk.pay('glyCard', purchase, { savedCard: true });
      await tell(record(500));
      (await request('/user/glyAuthorized')).flush({ success: 1, code: '51' });
      await declined;
      const paying = desk.pay('billplz', purchase);
      // The record is refused on purpose: were the declined card still open, the desk could not
      // rule out that it was paid and would not send the order below.
      await tell();
      (await request('/user/createBillPlz')).flush({ success: 1, url: 'https://pay/1' });
      await paying;
    });

    it('nor does a card that was not taken', async () => {
      open('china');
      TestBed.inject(SessionScope).begin();
      // The card's details fail before anything is sent, so this payment settles with no request
      // to answer.
      await desk.pay('stripe', purchase, { more: () => Promise.reject(new Error('No customer')) });
      const paying = desk.pay('billplz', purchase);
      await tell();
      (await request('/user/createBillPlz')).flush({ success: 1, url: 'https://pay/1' });
      await paying;
    });
  });
});
