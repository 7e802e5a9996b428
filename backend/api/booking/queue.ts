/*
 * Shows an outlet's queue and lets singers give up or trade their places in it. The first slot
 * that queues.of returns is the one on stage, and the rest wait in order; both the list and the
 * swap split the queue that way. Both cancel routes feed one function, which checks the singer
 * before bookings is touched.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { chinaEntry } from '../../world/stage/queue-entries.ts';

interface Entry {
  location: string;
  key: string;
}

/** The queue of an outlet, and what its guests do with their places in it. */
export default function ({ app }: Services) {
  app.post('/user/getCurrentSongList', china, ({ body, world, queues, night }) => {
    const outlet = world.outlet(body.location);
    if (!outlet) return { success: 0, message: 'There is no such outlet.' };
    // An empty queue leaves onStage undefined, and the answer is then an empty list. Only the
    // first entry gets the marks, as they belong to the stage.
    const [onStage, ...waiting] = queues.of(outlet).map((slot) => chinaEntry(outlet, slot, world.picture));
    const { marks } = night.stage(outlet);
    return { success: 1, data: onStage ? [{ ...onStage, marks }, ...waiting] : [] };
  });

  const cancel = ({ location, key }: Entry, { world, queues, bookings, user }: Call<unknown>) => {
    const outlet = world.outlet(location);
    const slot = outlet && queues.find(outlet, key);
    // This one check turns away an unknown outlet, an unknown key and anybody who does not sing in
    // the slot. Past it the outlet is certain, hence the outlet! below. A partner in a duet may
    // cancel too.
    if (!slot?.singers.includes(user)) return { success: 0, message: 'swal.You are not the one' };
    bookings.cancel(outlet!, slot);
    return { success: 1 };
  };

  app.post('/user/cancelSongQueueing', international, (call) =>
    cancel({ location: call.body.location, key: call.body.firebase_key }, call),
  );
  app.post<Entry>('/user/cancelSong', china, (call) => cancel(call.body, call));

  /** Puts a place further to the front. Whoever is on stage stays there. */
  app.post('/user/swapSongs', international, ({ body, world, queues, user }) => {
    const outlet = world.outlet(body.location);
    // The slot on stage is dropped before either key is looked up, so it can be neither moved nor
    // displaced.
    const [, ...waiting] = outlet ? queues.of(outlet) : [];
    const own = waiting.find(({ key }) => key === body.swapSongKey);
    const other = waiting.find(({ key }) => key === body.targetSongKey);
    // Only the first singer of a slot may move it; a duet partner may not.
    if (!own || !other || own === other || own.singers[0] !== user) return { success: 0 };
    // A slot on offer to somebody keeps its place, whichever side of the swap it is on.
    if ([own, other].some((slot) => queues.isOffered(outlet!, slot))) return { success: 0 };
    queues.swap(outlet!, own, other);
    return { success: 1 };
  });
}
