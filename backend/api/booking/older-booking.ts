/*
 * Translates the request shapes of the older page into the order that bookings.book takes. The
 * song routes and the two express routes differ only in where the booking sits in the body, which
 * queue kind it asks for and whether a pass pays; they all end in book below. The theme routes do
 * the same for backgrounds: the shared table is reshaped into older rows, and a purchase goes on
 * to buy.
 */
import { Refusal } from '../../http/answer.ts';
import { type Call, type Services, international } from '../../http/paths.ts';
import type { SlotKind } from '../../world/stage/slot-kinds.ts';
import { themeTable } from '../../world/stage/themes.ts';
import { bookingAnswer } from './booking-answer.ts';
import { buy } from './themes.ts';

/**
 * The background_key is the id of a theme as text, the same value the video set list gives out as
 * key.
 */
interface OlderBooking {
  location: string;
  song: string;
  type: string;
  background_key: string;
  amount: number;
  key?: string;
  singeruid2?: string;
}

/** The ways into the queue, with whether a pass pays. */
const songWays: Record<string, boolean> = {
  '/api/newSong2': false,
  '/api/newSongWithTicket2': true,
  '/api/newSong': false,
  '/api/newSongWithTicket': true,
};

/** The bookings of the app's older page, which name a set of videos. They reach the same queues as the others. */
export default function ({ app, files }: Services) {
  // One use costs a tenth of the lasting price: a theme at 500 lists 50 for one time and 500 for
  // good, and its price drops to 0 once the wallet holds it.
  app.post('/api/getSongVideoSet', international, ({ user, world, words }) => ({
    success: 1,
    data: themeTable(world.picture, words).map(({ id, name, thumbnail, price }) => ({
      key: String(id),
      name,
      screenthemename: name,
      thumbnail,
      picture: thumbnail,
      price: user.wallet.themes.includes(id) ? 0 : price / 10,
      price_onetime: price / 10,
      price_lifetime: price,
      owned: user.wallet.themes.includes(id) ? 1 : 0,
      outlets: Object.fromEntries(world.outletsOf('international').map((outlet) => [outlet.id, [thumbnail]])),
      upgrades: {},
    })),
  }));

  // The key is the theme's id turned into a string by the list above; buy turns it back into a
  // number.
  app.post('/api/buyTheme2', international, (call) => buy(call.body.key, call));

  for (const [path, pass] of Object.entries(songWays)) {
    app.post<{ songdetails: OlderBooking }>(path, international, (call) =>
      book(call, call.body.songdetails, 'song', pass),
    );
  }
  // Here the body itself is the booking, while the song routes wrap it in songdetails.
  app.post<OlderBooking>('/api/grabSeatByTicket', international, (call) =>
    book(call, call.body, 'express', true),
  );
  app.post<OlderBooking>('/api/grabSeatByKCash', international, (call) =>
    book(call, call.body, 'express', false),
  );

  files.post('/widgets/inviteFcm', () => ({ success: 1 }));
}

/**
 * The amount the page sent is not handed on, so the order carries no shown price.
 */
function book(call: Call<unknown>, booking: OlderBooking, kind: SlotKind, pass: boolean) {
  const { world, user, bookings } = call;
  const outlet = world.outlet(booking.location);
  const partner = world.people.whoever(booking.singeruid2);
  // A partner who is named but not found refuses the whole order, so a duet never quietly becomes
  // a solo.
  if (!outlet || (booking.singeruid2 && !partner)) {
    throw new Refusal(400, { message: 'There is no such outlet or singer.' });
  }
  return bookingAnswer(
    bookings.book({
      outlet,
      payer: user,
      kind,
      singers: partner ? [user, partner] : [user],
      song: bookings.songAt(booking.song),
      key: booking.key,
      pass,
      theme: Number(booking.background_key),
    }),
  );
}
