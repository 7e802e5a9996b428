/*
 * Changes the song of a queued entry, sells DJ songs, and publishes the prices of both. Each
 * request finds its outlet first and leaves the payment to bookings. The fill step writes the same
 * specialPrices to the tree for each international outlet, where pages can read them.
 */
import type { Call, Services } from '../../http/paths.ts';
import { specialPrices } from '../../world/house/settings.ts';
import { bookingAnswer } from './booking-answer.ts';

interface Purchase {
  location: string;
  key: string;
  song: string;
}

/** Songs for entries that are in the queue already. The services know the prices, whatever a phone says. */
export default function ({ app, fill }: Services) {
  app.post('/api/requestChangeSong', ({ body, world, user, queues, bookings }) => {
    const outlet = world.outlet(body.location);
    const slot = outlet && queues.find(outlet, body.song_key);
    // Either singer of a duet may ask for the change, and the one who asks is handed on to
    // changeSong.
    if (!slot?.singers.includes(user)) return { success: false };
    return { success: bookings.changeSong(outlet!, slot, user, body.song) };
  });

  app.post<Purchase>('/user/purchaseDjSong', ({ body, world, user, bookings }: Call<Purchase>) => {
    const outlet = world.outlet(body.location);
    if (!outlet) return { success: 0, message: 'There is no such outlet.' };
    const song = bookings.songAt(body.song);
    // No shown price goes into the order, and the result has the shape the booking pages read.
    return bookingAnswer(
      bookings.book({ outlet, payer: user, kind: 'dj', singers: [user], song, key: body.key }),
    );
  });

  fill(({ world }) => {
    const { change_song: changesong, djsong } = specialPrices;
    for (const { id, country } of world.outletsOf('international'))
      world.tree.set(`countries/${country}/outlets/${id}/specialSongPrice`, { changesong, djsong });
  });
}
