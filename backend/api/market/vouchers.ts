/*
 * Lets guests list, count, redeem and remove the vouchers in their bag. The routes share the
 * world's vouchers part and hand it the calling user with each request, so an id is looked up for
 * that guest. Redeemed entries, and the international list, are cut down to the fields a list
 * needs before they go out. Redeeming takes either the access code or a machine's id, depending on
 * the voucher's type.
 */
import { type Services, china, international } from '../../http/paths.ts';
import { accessCode } from '../../settings.ts';
import { type Redemption, type Voucher, vouchers } from '../../world/market/vouchers.ts';

interface Use {
  id: number;
  location?: string;
  code?: string;
  /** Only a claw token is spent on a machine. */
  claw_id?: string;
}

/** The guests' vouchers and tokens, from one list for each guest. */
export default function ({ app, share }: Services) {
  app.post('/api/getAllVoucher', international, ({ user, world }) => ({
    success: 1,
    data: world.part(vouchers).of(user).map(listed),
  }));
  app.post('/api/getRedemptionByUid', ({ user, world }) => ({
    success: 1,
    data: world.part(vouchers).usedBy(user).map(used),
  }));
  app.post('/user/getRedeemedVoucher', china, ({ user, world }) => ({
    success: 1,
    vouchers: world.part(vouchers).of(user),
    redemptions: world.part(vouchers).usedBy(user).map(used),
  }));

  app.post('/api/getCountActiveVoucher', ({ user, world }) => ({
    success: 1,
    data: { total: world.part(vouchers).activeOf(user).length },
  }));
  const checks = { '/api/checkActiveVoucher': international, '/user/checkActiveVoucher': china };
  // Both paths get the same handler, and the table above ties each one to its edition.
  for (const [path, edition] of Object.entries(checks)) {
    app.post(path, edition, ({ user, world }) => ({
      success: 1,
      exists: world.part(vouchers).activeOf(user).length ? 1 : 0,
    }));
  }

  app.post('/api/getVoucherDetails', international, ({ body, user, world }) => {
    const voucher = world.part(vouchers).find(user, body.id);
    if (!voucher) return { success: 0 };
    // Naming these two fields takes them out of data; the rest of the voucher goes out unchanged.
    const { cancel: _1, kpoint: _2, ...data } = voucher;
    return { success: 1, data };
  });

  app.post<Use>('/user/completeVoucher', ({ body, user, world }) => {
    const bag = world.part(vouchers);
    // An id that is not found counts as no token. Without a claw_id it still has to pass the code
    // check, and only then does redeem decide.
    const isToken = bag.find(user, body.id)?.type === 'clawmachine';
    // Token and machine must come together: a claw token without a claw_id is refused, and so is a
    // drink voucher with one.
    if (isToken !== Boolean(body.claw_id)) return { success: 0 };
    // The extra code field tells a wrong access code apart from the other refusals.
    if (!isToken && body.code !== accessCode) return { success: 0, code: 'passcode' };
    const data = bag.redeem(user, body.id);
    return data ? { success: 1, data } : { success: 0 };
  });

  /** A voucher of the bar leaves the bag first, and is then noted as used. */
  app.post<{ id: number }>('/api/removeVoucher', international, ({ body, user, world }) => ({
    success: world.part(vouchers).take(user, body.id) ? 1 : 0,
  }));
  // The phone sends the whole voucher back, because it has already been taken out of the bag. The
  // userid in it must be that of the caller.
  app.post<Voucher>('/api/newRedemption', international, ({ body, user, world }) => {
    if (body.userid !== user.uid) return { success: 0 };
    return { success: 1, data: world.part(vouchers).note(user, body) };
  });

  share('countrySettings', ({ key }) => ({ showQRredeem: key === 'singapore' ? 0 : 1 }));
}

/** What a list shows; the page of a voucher asks for the rest. */
function listed(voucher: Voucher) {
  const { id, type, title, picture, date, expiry, delivery_method, delivery_status, cancel } = voucher;
  return { id, type, title, picture, date, expiry, delivery_method, delivery_status, cancel };
}

/**
 * An entry of the used list is a listed voucher with its points and the date of redemption added.
 */
const used = (redemption: Redemption) => {
  const { kpoint, redeem_voucher_date } = redemption;
  return { ...listed(redemption), kpoint, redeem_voucher_date };
};
