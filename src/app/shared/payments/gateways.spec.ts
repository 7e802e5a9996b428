/*
 * Checks what the gateways make of an order: the invoice for each caller, the step that an answer
 * leads to, and the sealed or signed addresses of payment pages. Invoices take the same path
 * throughout: orderOf builds an order, gatewayFor merges the gateway with what differs for the
 * caller, and invoiceOf writes the record from both. The expected records are put together from a
 * few shared pieces.
 */
import { signal } from '@angular/core';
import { GatewayReply, Order, gatewayFor } from './gateways';
import { invoiceOf } from './invoice';
import { mpayAddress } from './mpay';
import { orderQuery } from './order-query';
import { Purchase } from './purchase';

const goods = { kcredit: 500, kcash_base: 450, kcash_bonus: 50, kcash_picture: 'gem.png' };

/**
 * The change is spread last, so a test can replace the country or the outlet while the rest stays
 * the same.
 */
function orderOf(caller: Purchase['caller'], change: Partial<Order> = {}): Order {
  const purchase: Purchase = {
    caller,
    type: caller === 'membership' ? 'newmembership' : 'topup',
    amount: 1990,
    price: 'RM 19.90',
    gateways: { mpay: { selected: 1, value: '36' } },
    campaign: caller === 'sheet' || caller === 'membership' ? undefined : null,
    referral: caller === 'sheet' || caller === 'membership' ? undefined : signal('ENCORE '),
    receipt: caller === 'shop' ? signal({ email: 'tax@ada', code: '123', savecard: true }) : undefined,
    fields: caller === 'membership' ? { membership: true, membershipPackageId: 4 } : goods,
  };
  // This address differs from the one in the receipt, so an invoice shows which of the two was
  // used.
  const user = { uid: 'U1', name: 'Ann', email: 'ann@house', phone_country: '+65', phone_number: '8' };
  const place = { country: 'singapore', location: 'SG1', language: 'English', api: 'http://api' };
  return { id: 'K1', purchase, user, ...place, more: {}, ...change };
}

describe('an order at a gateway', () => {
  // The smaller piece suits gateways that leave out the type, the email or both, and each case
  // adds back what remains. The larger one holds all three further fields.
  const named = { amount: 1990, uid: 'U1', ...goods };
  const whole = { ...named, type: 'topup', email: 'ann@house', location: 'SG1' };
  // The space at the end of the code is meant to survive: the invoice carries the code just as it
  // was typed.
  const fromShop = { country: 'singapore', referralcode: 'ENCORE ' };
  const membership = { uid: 'U1', membership: true, membershipPackageId: 4 };

  // The country appears for the shop, and also for a deal by Stripe, whose gateway names it
  // whoever asks. A saved TapPay card shares the fields of line_pay except savecard, because it
  // resets `also` to undefined.
  it.each([
    ['glyPay', 'shop', { ...named, ...fromShop, location: 'SG1' }],
    ['glyCard', 'shop', { ...named, ...fromShop, email: 'ann@house' }],
    ['fomoPay', 'shop', { ...whole, ...fromShop }],
    ['applePay', 'shop', { ...whole, ...fromShop, method: 'apple pay' }],
    ['line_pay', 'shop', { ...whole, ...fromShop, email: 'tax@ada', code: '123', savecard: true }],
    ['tapPayCard', 'shop', { ...whole, ...fromShop, email: 'tax@ada', code: '123' }],
    ['fomoPay', 'deal', { ...whole, referralcode: 'ENCORE ' }],
    ['stripe', 'deal', { ...whole, ...fromShop, method: 'credit/debit card' }],
    ['ecpay_atm', 'sheet', { ...whole, country: 'singapore' }],
    ['billplz', 'membership', membership],
    ['fomoPay', 'membership', membership],
  ] as const)('%s from the %s: what the invoice says', (key, caller, invoice) => {
    const order = orderOf(caller);
    expect(invoiceOf(gatewayFor(key, order.purchase), order)).toEqual(invoice);
  });

  it('names the gems for eNets nowhere in the sheet, and its kind in a field of its own', () => {
    const order = orderOf('sheet');
    const { kcredit } = goods;
    // The type is left out and its value returns as `vip`; of the gem fields only kcredit remains.
    // Without a referral signal the code is an empty text.
    const invoice = { vip: 'topup', amount: 1990, email: 'ann@house', uid: 'U1', kcredit, location: 'SG1' };
    expect(invoiceOf(gatewayFor('eNets', order.purchase), order)).toEqual({ ...invoice, referralcode: '' });
  });

  it('says of a membership in China what it is, and what it costs, where FOMO Pay takes it', () => {
    // FOMO Pay writes memberships in full only where the country is China, so this one override
    // turns the two-line record of the table above into a full one.
    const order = orderOf('membership', { country: 'china', location: '' });
    expect(invoiceOf(gatewayFor('fomoPay', order.purchase), order)).toEqual({
      ...membership,
      type: 'newmembership',
      amount: 1990,
      email: 'ann@house',
      location: '',
      referralcode: '',
    });
  });

  it('leaves out an outlet that there is not, or says so, as the gateway wants it', () => {
    // Krungsri has location set to 'asStored', which drops an empty outlet; Billplz sets nothing,
    // which keeps it as an empty text.
    const order = orderOf('shop', { location: '' });
    expect(invoiceOf(gatewayFor('krungsri', order.purchase), order)).not.toHaveProperty('location');
    expect(invoiceOf(gatewayFor('billplz', order.purchase), order)).toHaveProperty('location', '');
  });

  // Krungsri's success must be the text 'true', so the boolean yields no code. A kPay code may be
  // a number or a text, but the payment counts as made only with a result of 2.
  it.each([
    ['glyPay', { data: 'http://pay/1' }, { open: 'http://pay/1' }],
    ['rev_fpx', { item: { url: 'http://pay/2' } }, { open: 'http://pay/2' }],
    ['rev_fpx', {}, { open: undefined }],
    ['krungsri', { data: { success: 'true', qrcodeContent: 'qr' } }, { qr: 'qr' }],
    ['krungsri', { data: { success: true, qrcodeContent: 'qr' } }, { qr: undefined }],
    ['glyCard', { data: { error: { code: '0000' } } }, { paid: true }],
    ['glyCard', { data: { error: { code: '0051' } } }, { paid: false }],
    ['kPayCard', { data: { code: '10000', data: { result: 2 } } }, { paid: true }],
    ['kPayCard', { data: { code: 10000, data: { result: 1 } } }, { paid: false }],
  ] as const)('%s: an answer leads to its page, its code or its verdict', (key, reply, next) => {
    const order = orderOf('shop');
    expect(gatewayFor(key, order.purchase).next(reply as GatewayReply, order)).toEqual(next);
  });

  it('is sealed for a page that takes it from its address, where a name can add no field', () => {
    // A fixed salt makes the sealed text repeatable, so that it can be compared with a known one.
    const salt = Uint8Array.of(1, 2, 3, 4, 5, 6, 7, 8);
    const sealed = orderQuery(
      [
        ['name', 'Ann & Co=1%'],
        ['amount', 1990],
      ],
      salt,
    );
    // Base64 can contain +, / and =, which have meanings of their own in a query, so they have to
    // be percent-encoded; the decoded text below shows all three.
    expect(sealed).not.toMatch(/[+/=]/);
    // What the servers' own library makes of the same text and salt.
    expect(decodeURIComponent(sealed)).toBe(
      'U2FsdGVkX18BAgMEBQYHCAk4Mdrq5WU1uTIcku/7rDG8ELpwEC65cTF5FJEk10AFxw2Cfxx5toVbLiZ+QcGoEA==',
    );
    // Without a given salt each call takes a new one, so the same fields never give a fixed text.
    expect(orderQuery([['amount', 1]])).not.toBe(orderQuery([['amount', 1]]));
  });

  it('is signed for MPay over its fields in the order of their names', () => {
    const order = {
      id: 'K1',
      amount: 1999,
      api: 'http://api',
      callback: '/topUpMPayCallback',
      payMethod: '36',
    };
    // Time and random text are passed in, since the hash would otherwise change with every run.
    // Months count from 0, so the 0 here becomes 01 in datetime, and 1999 hundredths become 19.99.
    const address = new URL(mpayAddress(order, new Date(2027, 0, 2, 3, 4, 5), 'saltsaltsaltsalt'));
    expect(Object.fromEntries(address.searchParams)).toMatchObject({
      amt: '19.99',
      datetime: '20270102030405',
      hash: '36e73c8477ff58315d18c6359fba8781d61389c4738149f83151108e8e7d5e3b',
    });
  });
});
