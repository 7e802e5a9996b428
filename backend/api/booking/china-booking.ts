import { Refusal } from '../../http/answer.ts';
import { type Call, type Services, china } from '../../http/paths.ts';
import type { Outcome } from '../../world/stage/bookings.ts';
import { songPrice } from '../../world/stage/prices.ts';
import { type SlotKind, slotKinds } from '../../world/stage/slot-kinds.ts';
import { bookingAnswer } from './booking-answer.ts';

interface Booking {
  location: string;
  song: string;
  type: string;
  slot: string;
  themeno?: number;
  /** Who sings on the payer's gift slot. */
  uid?: string;
  singeruid2?: string;
  key?: string;
  express_pass_method?: 'ticket' | 'kgem';
}

/** A group is not booked from a phone: the first of its name is a song. */
const kindOf = (type: string) =>
  (Object.keys(slotKinds) as SlotKind[]).find((kind) => slotKinds[kind].china === type);

/** Booking a song in the China edition. */
export default function ({ app }: Services) {
  for (const path of ['/user/bookSong', '/user/bookGSlotSong', '/user/grabSong']) {
    app.post<Booking>(path, china, (call) => bookingAnswer(book(call)));
  }

  app.post('/user/getSongPrice', china, ({ body, world }) => {
    const outlet = world.outlet(body.location);
    return outlet ? { success: 1, data: songPrice(outlet) } : { success: 0 };
  });
}

function book({ body, world, user, bookings }: Call<Booking>): Outcome {
  const outlet = world.outlet(body.location);
  const kind = kindOf(body.type === 'singing_pass' ? 'singing' : body.type);
  const singer = kind === 'gift' && body.uid ? world.people.whoever(body.uid) : user;
  // A partner stays in the request when the guest has gone back to singing alone.
  const partner = body.slot === 'duet' ? world.people.whoever(body.singeruid2) : undefined;
  if (!outlet || !kind || !singer || (body.slot === 'duet' && !partner)) {
    throw new Refusal(400, { message: 'There is no such outlet, slot or singer.' });
  }
  return bookings.book({
    outlet,
    payer: user,
    kind,
    singers: partner ? [singer, partner] : [singer],
    song: bookings.songAt(body.song),
    key: body.key,
    pass: body.type === 'singing_pass' || (kind === 'express' && body.express_pass_method === 'ticket'),
    theme: body.themeno,
  });
}
