/*
 * Keeps a fixed catalogue of stickers, lists it for both editions and handles the sending. The
 * international list is flat, while China's is grouped by shelf. Sending runs in a set order: find
 * sticker and outlet, charge the sender, credit the receivers, then announce the picture in the
 * chat. The catalogue is built once at load and both editions send from it, so numbers and prices
 * agree.
 */
import { type Services, china, international } from '../../http/paths.ts';
import { givenGifts } from '../../world/gifts/gifts.ts';
import type { Person } from '../../world/people/people.ts';
import { announce } from '../../world/chat/delivery.ts';

type Names = Record<string, string>;

/** The last shelf has a name in English alone. */
const shelves: { names: Names; words: string[] }[] = [
  {
    names: {
      English: 'Applause',
      Chinese: '喝彩',
      Traditional: '喝采',
      Cantonese: '喝采',
      Japanese: '拍手',
      Thailand: 'ปรบมือ',
      Vietnamese: 'Vỗ tay',
    },
    words: ['Bravo!', 'Encore!', 'Wow', 'Again!', '好听！', '再来！'],
  },
  {
    names: {
      English: 'Love',
      Chinese: '爱心',
      Traditional: '愛心',
      Cantonese: '愛心',
      Japanese: 'ハート',
      Thailand: 'ความรัก',
      Vietnamese: 'Yêu thích',
    },
    words: ['♥', 'Love it', 'Hugs', '么么哒', '♥♥♥'],
  },
  { names: { English: 'Party' }, words: ['Cheers', 'Dance!', 'Birthday', '干杯', '嗨起来'] },
];

/**
 * Number and price follow from the position. "Again!" is fourth on the first shelf: number "14",
 * 10 + 15 = 25 gems, 25 * 8 = 200 points. A word inserted in the middle renumbers and reprices
 * those after it.
 */
const all = shelves.flatMap(({ names, words }, shelf) =>
  words.map((name, place) => {
    const kc = 10 * (shelf + 1) + 5 * place;
    return { no: `${shelf + 1}${place + 1}`, name, names, kc, kp: kc * 8 };
  }),
);

/** Stickers for the chat of an outlet. They cost gems, and the singers on stage get the points. */
export default function ({ app }: Services) {
  app.post('/usergetsticker', international, ({ world }) => ({
    success: 1,
    data: all.map(({ names: catname, ...one }) => ({
      ...one,
      sticker: world.picture('sticker', one.name),
      hp: one.kc,
      category: catname['English'],
      catname,
    })),
  }));

  app.post('/user/getSticker', china, ({ world }) => ({
    success: 1,
    data: shelves.map(({ names }) => ({
      name: names,
      lists: all
        .filter((one) => one.names === names)
        .map(({ no: id, name, kc }) => ({ id, name, kc, sticker: world.picture('sticker', name) })),
    })),
  }));

  for (const [path, edition] of [
    ['/api/newsticker', international],
    ['/user/sendSticker', china],
  ] as const)
    app.post<{ key: string; location: string; saveto?: string; receiveruids?: string[] }>(
      path,
      edition,
      (call) => {
        const { body, user, world } = call;
        const sticker = all.find(({ no }) => no === String(body.key));
        const outlet = world.outlet(body.location);
        if (!sticker || !outlet) return { success: false, message: 'There is no such sticker.' };
        // Both refusals come before points are credited, so a sender who cannot pay changes no
        // receiver's balance.
        if (!world.part(givenGifts).charge(user, sticker.kc, 'sticker'))
          return { success: false, message: 'swal.Not enough K Gem' };
        // Either field may be absent: an empty uid stands in for a missing saveto, and people who
        // are not found are filtered out below.
        const receivers = [body.saveto, ...(body.receiveruids ?? [])].map((uid) =>
          world.people.whoever(uid ?? ''),
        );
        // The points are not divided: sticker "14" brings two receivers 200 each.
        for (const person of receivers.filter((one): one is Person => !!one))
          world.people.change(person, { kpoint_balance: person.kpoint_balance + sticker.kp });
        const place = { country: outlet.country, location: body.location };
        announce(call, user, place, { type: 'sticker', msg: world.picture('sticker', sticker.name) });
        return { success: true };
      },
    );
}
