import { type Services, china, international } from '../../http/paths.ts';
import { givenGifts } from '../../world/gifts/gifts.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';
import { announce } from '../../world/chat/delivery.ts';

const shelves = [
  {
    names: { English: 'Applause', Chinese: '喝彩' },
    words: ['Bravo!', 'Encore!', 'Wow', 'Again!', '好听！', '再来！'],
  },
  { names: { English: 'Love', Chinese: '爱心' }, words: ['♥', 'Love it', 'Hugs', '么么哒', '♥♥♥'] },
  { names: { English: 'Party', Chinese: '派对' }, words: ['Cheers', 'Dance!', 'Birthday', '干杯', '嗨起来'] },
];

const all = shelves.flatMap(({ names, words }, shelf) =>
  words.map((name, place) => {
    const kc = 10 * (shelf + 1) + 5 * place;
    return {
      no: `${shelf + 1}${place + 1}`,
      name,
      kc,
      kp: kc * 8,
      hp: kc,
      category: names.English,
      catname: names,
    };
  }),
);
type Sticker = (typeof all)[number];

/** Stickers for the chat of an outlet. They cost gems, and the singers on stage get the points. */
export default function ({ app }: Services) {
  const pictured = (one: Sticker, { picture }: World) => ({ ...one, sticker: picture('sticker', one.name) });

  app.post('/usergetsticker', international, ({ world }) => ({
    success: 1,
    data: all.map((one) => pictured(one, world)),
  }));

  app.post('/user/getSticker', china, ({ world }) => ({
    success: 1,
    data: shelves.map(({ names }) => ({
      name: names,
      lists: all
        .filter(({ catname }) => catname === names)
        .map((one) => ({ id: one.no, ...pictured(one, world) })),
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
        if (!world.part(givenGifts).charge(user, sticker.kc))
          return { success: false, message: 'swal.Not enough K Gem' };
        const receivers = [body.saveto, ...(body.receiveruids ?? [])].map((uid) =>
          world.people.whoever(uid ?? ''),
        );
        for (const person of receivers.filter((one): one is Person => !!one))
          world.people.change(person, { kpoint_balance: person.kpoint_balance + sticker.kp });
        const place = { country: outlet.country, location: body.location };
        announce(call, user, place, { type: 'sticker', msg: world.picture('sticker', sticker.name) });
        return { success: true };
      },
    );
}
