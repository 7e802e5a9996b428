/*
 * Lets guests look each other up and send gems in fixed packages. Both editions share search and
 * sendGems, but differ in how a request names the package and in the shape of the replies. Each
 * route finds package and receiver itself and passes them on even if undefined; a falsy result of
 * sendGems is reported as success 0.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { gemTransfers, sendGems, transferPackages } from '../../world/money/gem-transfers.ts';
import { type Person, phoneOf } from '../../world/people/people.ts';

/** Gems from guest to guest, and how they find each other. */
export default function ({ app, fill }: Services) {
  fill(({ world: { countries, tree } }) => {
    for (const { key } of countries) tree.set(`countries/${key}/transferPackage`, transferPackages);
  });

  const search = ({ edition, world }: Call, wanted: string) => {
    const keyword = wanted.trim().toLowerCase();
    // Keeps digits and plus signs and drops one leading zero, so that a number typed the local way
    // can match the end of a full one: "012-345 6789" becomes "123456789".
    const number = keyword.replace(/[^\d+]/g, '').replace(/^0/, '');
    // A name may match anywhere, a number just at its end and from six characters on. Without that
    // minimum, a keyword with no digits would match everybody, since any text ends with an empty
    // one.
    const fits = (person: Person) =>
      person.name.toLowerCase().includes(keyword) || (number.length > 5 && phoneOf(person).endsWith(number));
    // An empty keyword is part of every name, so it is answered with nobody instead of the whole
    // edition.
    return keyword ? [...world.people].filter((person) => person.edition === edition && fits(person)) : [];
  };

  app.post('/api/searchUser', international, (call) => ({
    success: 1,
    data: search(call, String(call.body.keywords ?? '')).map((person) => ({
      uid: person.uid,
      name: person.name,
      picture: person.picture,
      phone: phoneOf(person),
    })),
  }));

  /** One guest for a number; the shop asks with keywords and gets all. */
  app.post('/user/searchUserByPhone', china, (call) => {
    const { keywords, phone_number = '' } = call.body;
    const found = search(call, String(keywords ?? phone_number)).map(record);
    // Which field was sent decides the shape: a list for keywords, otherwise a single record, or
    // an empty object if nobody fits. Success is 1 in each case.
    return { success: 1, data: keywords === undefined ? (found[0] ?? {}) : found };
  });
  app.post('/user/searchUserByUid', china, ({ body, edition, world }) => {
    const person = world.people.get(body.uid, edition);
    return { success: person ? 1 : 0, data: person ? record(person) : {} };
  });
  app.post('/user/checkUserUid', china, ({ body, edition, world }) => ({
    success: world.people.get(body.qruid, edition) ? 1 : 0,
  }));

  app.post<Record<string, unknown>>('/api/p2ptransfer2', international, (call) => {
    const { body, user, world } = call;
    // Compared without conversion, so an amount sent as text finds no package. The China route
    // below goes by id and does convert.
    const pack = transferPackages.find(({ amount }) => amount === body['amount']);
    const to = world.people.get(String(body['receiveruid']));
    const data = sendGems(call, user, to, pack, String(body['remark'] ?? ''));
    return data ? { success: 1, data } : { success: 0 };
  });

  app.post('/user/getTransferPackages', china, () => ({
    success: 1,
    data: transferPackages.map(({ id, amount }) => ({ id, kgem: amount })),
  }));
  app.post('/user/p2pTransferKGEM', china, (call) => {
    const { body, edition, user, world } = call;
    const pack = transferPackages.find(({ id }) => id === Number(body.id));
    // Looked up with the sender's edition.
    const to = world.people.get(body.receiveruid, edition);
    return { success: sendGems(call, user, to, pack, String(body.remark ?? '')) ? 1 : 0 };
  });

  // Holds both directions, gems sent and received, told apart by receiver and gifter. The list
  // stands under result, without a success field.
  app.post('/userp2phistory', ({ user, world }) => ({
    result: world
      .part(gemTransfers)
      .filter(({ from, to }) => from === user || to === user)
      .map(({ from, to, amount, date }) => ({
        receiveruid: to.uid,
        receivername: to.name,
        giftername: from.name,
        amount,
        date,
      })),
  }));
}

/**
 * The shape in which the China edition sees a person, with the phone number both in parts and as a
 * whole.
 */
function record(person: Person) {
  const { uid, name, picture, phone_country, phone_number } = person;
  return { uid, name, picture, phone_country, phone_number, phone: phoneOf(person) };
}
