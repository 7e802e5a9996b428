import { Refusal } from '../../http/answer.ts';
import { type Call, type Services, international } from '../../http/paths.ts';
import type { SongOrder } from '../../world/stage/bookings.ts';
import { type SlotKind, slotKinds } from '../../world/stage/slot-kinds.ts';
import { bookingAnswer } from './booking-answer.ts';

interface SongDetails {
  location: string;
  /** The song's path on the player's computer, or the address of a video. */
  song: string;
  song_name?: string;
  singer_name?: string;
  themeno?: number;
  singeruid2?: string;
  gslotuid?: string;
  key?: string;
  /** The price as the page showed it. */
  amount?: number;
}

/** Booking a song in the international edition. */
export default function ({ app }: Services) {
  const sell = (path: string, kind: SlotKind, byPass: boolean) =>
    app.post<{ songdetails: SongDetails }>(path, international, (call) => {
      const { songdetails } = call.body;
      const order = orderOf(songdetails, kind, call);
      // Only whoever fills a slot that was offered books a song without its name.
      const offer = path === '/user/newSong' && !songdetails.song_name && call.transfers.offerTo(call.user);
      if (offer) {
        call.transfers.accept(offer, call.user, order.song, order.theme);
        return { success: true, data: offer.slot.key };
      }
      // A gift slot has no request of its own for a sing pass: the page then counts nothing for the song.
      const paysByPass = byPass || (kind === 'gift' && songdetails.amount === 0);
      return bookingAnswer(call.bookings.book({ ...order, pass: paysByPass }));
    });

  for (const kind of Object.keys(slotKinds) as SlotKind[]) {
    const { gems, pass } = slotKinds[kind];
    if (gems) sell(gems, kind, false);
    if (pass) sell(pass, kind, true);
  }

  app.post('/user/checkMic', ({ edition }) =>
    edition === 'china' ? { success: 1 } : { success: 1, data: { open: true } },
  );
}

function orderOf(details: SongDetails, kind: SlotKind, { world, user, bookings }: Call<unknown>): SongOrder {
  const outlet = world.outlet(details.location);
  const singer = kind === 'gift' && details.gslotuid ? world.people.whoever(details.gslotuid) : user;
  const partner = world.people.whoever(details.singeruid2);
  if (!outlet || !singer || (details.singeruid2 && !partner)) {
    throw new Refusal(400, { message: 'There is no such outlet or singer.' });
  }
  return {
    outlet,
    payer: user,
    kind,
    singers: partner ? [singer, partner] : [singer],
    song: bookings.songAt(details.song, details.song_name, details.singer_name),
    key: details.key,
    theme: details.themeno,
    shown: details.amount,
  };
}
