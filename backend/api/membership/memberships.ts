/*
 * Sells packages of vouchers and lets their owners see and use them. The filled-in seller connects
 * a payment for a membershipPackageId with the sale in membershipPackages, and the routes then
 * read what that part holds for the user. Using a voucher marks it there first, and a pass is then
 * added to the wallet.
 */
import type { Services } from '../../http/paths.ts';
import { membershipPackages } from '../../world/market/membership-packages.ts';
import { sellers } from '../../world/money/sales.ts';

interface Asked {
  no: number | string;
}

/** Packages of vouchers, and the VIP membership that renews itself. */
export default function ({ app, fill, share }: Services) {
  fill(({ world }) =>
    world
      .part(sellers)
      .set('membershipPackageId', ({ membershipPackageId }, payer, backend) =>
        backend.world.part(membershipPackages).sale(payer, membershipPackageId, backend),
      ),
  );
  // The first package stands for the membership, and a guest without one gets null.
  share('user', (person, { world }) => ({
    membershipid: world.part(membershipPackages).of(person)[0]?.no ?? null,
  }));

  app.post('/getMembershipPackage', ({ user, world }) => ({
    success: 1,
    data: world.part(membershipPackages).onSale(user),
  }));
  // Numbers are compared as text, since the request may send 3 or "3". An unknown number still
  // succeeds, with data undefined.
  app.post<Asked>('/getMembershipPackageDetails', ({ body, user, world }) => ({
    success: 1,
    data: world
      .part(membershipPackages)
      .onSale(user)
      .find(({ no }) => String(no) === String(body.no)),
  }));

  // The list leaves out the vouchers, which the details route below returns with the package.
  app.post('/getPurchasedMembership', ({ user, world }) => ({
    success: 1,
    data: world
      .part(membershipPackages)
      .of(user)
      .map(({ owner: _1, vouchers: _2, ...own }) => own),
  }));
  app.post<Asked>('/getPurchasedMembershipPackageDetails', ({ body, user, world }) => {
    const own = world
      .part(membershipPackages)
      .of(user)
      .find(({ no }) => String(no) === String(body.no));
    // JSON leaves out undefined fields, so the owner does not appear in the serialised package.
    return own ? { success: 1, data: { ...own, owner: undefined } } : { success: 0 };
  });

  app.post<Asked>('/api/useMembershipVoucher', ({ body, user, world }) => {
    const voucher = world.part(membershipPackages).use(user, body.no);
    if (!voucher) return { success: 0, message: 'swal.This voucher has been redeemed' };
    const { type } = voucher;
    const { wallet } = user;
    // This gives 1 for the pass that matches and 0 for the other. A voucher of type "singing"
    // turns 2 singing passes into 3, and one of type "voucher" changes neither count.
    const more = (pass: string) => Number(type === pass);
    const passes = {
      singing_pass: wallet.singing_pass + more('singing'),
      express_pass: wallet.express_pass + more('express'),
    };
    world.people.change(user, { wallet: { ...wallet, ...passes } });
    return { success: 1, type };
  });
}
