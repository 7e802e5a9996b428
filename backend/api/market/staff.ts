/*
 * Serves a page that lists the usable vouchers of everybody in the world, and redeems the one
 * whose button is pressed. The vouchers come from two stores, the bag and the membership packages,
 * and each button's path carries the uid, the store and the voucher's number. The POST handler
 * reads these three parts back to choose the store that has to redeem it.
 */
import { escaped } from '../../files/svg.ts';
import { Refusal } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import { webPage } from '../../http/web-page.ts';
import { membershipPackages } from '../../world/market/membership-packages.ts';
import { vouchers } from '../../world/market/vouchers.ts';

/** What the staff do with their scanner: each voucher of the guests has a button that redeems it. */
export default function ({ files }: Services) {
  files.get('/staff', ({ world }) => {
    const rows = [...world.people].flatMap((person) => {
      const held = world.part(vouchers).activeOf(person);
      // A package can hold passes too, which are left out here, as are vouchers already used or
      // with a start date still ahead.
      const packaged = world
        .part(membershipPackages)
        .of(person)
        .flatMap((own) => own.vouchers)
        .filter(({ type, used, startdate }) => type === 'voucher' && !used && startdate <= Date.now());
      return [
        ...held.map(({ id, title }) => row(person.name, title, `${person.uid}/bag/${id}`)),
        ...packaged.map(({ no, title }) => row(person.name, title['English'], `${person.uid}/package/${no}`)),
      ];
    });
    return webPage('Staff', rows.join('') || '<p>Nobody has a voucher.</p>');
  });

  files.post('/staff/:uid/:place/:id', ({ params: { uid, place, id }, push, world }) => {
    const person = world.people.whoever(uid);
    // An unknown uid ends in the same 404 as a voucher that its store declines. Any place other
    // than "package" means the bag.
    const redeemed =
      person &&
      (place === 'package'
        ? world.part(membershipPackages).use(person, id)
        : world.part(vouchers).redeem(person, id));
    if (!redeemed) throw new Refusal(404, { message: 'Nobody can use this voucher now.' });
    if (place === 'package') {
      // The room carries the voucher's number, so number 7 is announced in membershipvoucher7.
      const room = `membershipvoucher${id}`;
      if (person.edition === 'china') push.frame(room, 'burnvoucher', {});
      else push.event(room, 'burnvoucher', {});
    }
    return webPage('Staff', '<p>Redeemed.</p><p><a href="/staff">All vouchers</a></p>');
  });
}

const row = (name: string, title: string, path: string) =>
  `<form method="post" action="/staff/${path}">${escaped(`${name}: ${title}`)} <button>Redeem</button></form>`;
