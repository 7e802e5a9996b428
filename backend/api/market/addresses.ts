/*
 * Keeps a list of delivery addresses for each guest and offers routes to read, add, edit, choose
 * and delete them. New text is checked and trimmed before it reaches the books. Editing, choosing
 * and deleting all go through one method, which first makes sure that the address is the caller's
 * and then rebuilds the list from what a callback answers per address.
 */
import { Refusal } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

interface Address {
  id: number;
  recepient_name: string;
  recepient_phone: string;
  postcode: string;
  state: string;
  full_address: string;
  default_address: 0 | 1;
}

const fields = ['recepient_name', 'recepient_phone', 'postcode', 'state', 'full_address'] as const;
type Written = Pick<Address, (typeof fields)[number]>;

/** The delivery addresses of each guest. The regular singers of both editions have one from the start. */
class AddressBooks {
  private readonly books = new Map<string, Address[]>();
  /**
   * One counter serves all guests, so an id is not used twice; the two addresses from the start
   * get 1 and 2.
   */
  private last = 0;

  constructor() {
    const mine = {
      recepient_name: 'Mei Lin',
      recepient_phone: '+60 12 345 6001',
      postcode: '01000',
      state: 'Perlis',
      full_address: '7 Jalan Seroja, Kangar',
    };
    const china = {
      recepient_name: '林晓雯',
      recepient_phone: '13912345601',
      postcode: '200001',
      state: '上海市',
      full_address: '黄浦区南京东路 218 号 3 楼',
    };
    this.add('my-01', mine);
    this.add('cn-01', china);
  }

  of(uid: string): Address[] {
    return this.books.get(uid) ?? [];
  }

  add(uid: string, written: Written): Address {
    // The first address of a guest becomes the default and later ones do not. The id is counted up
    // before use, so numbering starts at 1.
    const address = { ...written, id: ++this.last, default_address: this.of(uid).length ? 0 : 1 } as const;
    this.books.set(uid, [...this.of(uid), address]);
    return address;
  }

  /** Nobody changes what belongs to somebody else. */
  change({ uid }: Person, id: number, change: (address: Address) => Partial<Address> | undefined): void {
    if (!this.of(uid).some((address) => address.id === id)) {
      throw new Refusal(404, { message: 'There is no such address.' });
    }
    // The callback decides per address: undefined removes it, an empty object keeps it, and other
    // fields overwrite the old ones.
    const changed = this.of(uid).flatMap((address) => {
      const fresh = change(address);
      return fresh ? [{ ...address, ...fresh }] : [];
    });
    this.books.set(uid, changed);
  }
}

const booksOf = (world: World) => world.part(books);
const books = () => new AddressBooks();

function written(body: Record<string, unknown>): Written {
  // Values become text before trimming, so a postcode sent as a number is accepted. The first
  // empty field, in the order of fields, is named in the refusal.
  const texts = fields.map((field) => [field, String(body[field] ?? '').trim()] as const);
  const missing = texts.find(([, text]) => !text);
  if (missing) throw new Refusal(400, { message: `${missing[0]} is missing.` });
  return Object.fromEntries(texts) as Written;
}

export default function ({ app }: Services) {
  for (const path of ['/user/getAddress', '/user/getAddresses']) {
    app.post(path, ({ user, world }) => ({ success: 1, data: booksOf(world).of(user.uid) }));
  }

  app.post('/user/newAddress', ({ body, user, world }) => ({
    success: 1,
    id: booksOf(world).add(user.uid, written(body)).id,
  }));

  app.post<Record<string, unknown> & { id: number }>('/user/updateAddress', ({ body, user, world }) => {
    const fresh = written(body);
    // The comparison is strict, so the id must come as a number; "3" would not find address 3. The
    // fresh fields hold neither id nor default mark, so both survive an edit.
    booksOf(world).change(user, body.id, ({ id }) => (id === body.id ? fresh : {}));
    return { success: 1 };
  });

  app.post<{ id: number }>('/user/setDefaultAddress', ({ body, user, world }) => {
    // All addresses are answered for, not just the chosen one, which clears the earlier default in
    // the same pass.
    booksOf(world).change(user, body.id, ({ id }) => ({ default_address: id === body.id ? 1 : 0 }));
    return { success: 1 };
  });

  app.post<{ id: number }>('/user/deleteAddress', ({ body, user, world }) => {
    booksOf(world).change(user, body.id, ({ id }) => (id === body.id ? undefined : {}));
    return { success: 1 };
  });
}
