/*
 * Lets the singer start or end the song on stage and takes reports about songs and people. Each
 * stage command goes through own, which finds the outlet only when the caller is the one singing
 * there.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';

/** What the singer on stage tells the outlet. The player's commands go through the database. */
export default function ({ app }: Services) {
  // The first slot of the queue is the one on stage, and only its first singer may steer it. A
  // key, if given, must match, so a late request for a finished song doesn't end the next one.
  const own = ({ world, queues, user }: Call<unknown>, location: string, key?: string) => {
    const outlet = world.outlet(location);
    const slot = outlet && queues.of(outlet)[0];
    return slot?.singers[0] === user && (!key || slot.key === key) ? outlet : undefined;
  };

  app.post('/user/startSong', china, (call) => {
    const outlet = own(call, call.body.location);
    if (outlet) call.night.stage(outlet).sing();
    return { success: outlet ? 1 : 0 };
  });

  // Giving up and finishing both move the stage on to the next entry; the editions just name the
  // key differently.
  const giveUp = (call: Call, key: string) => {
    const outlet = own(call, call.body.location, key);
    if (outlet) call.night.stage(outlet).next();
    return { success: outlet ? 1 : 0 };
  };
  app.post('/user/giveUpSong', international, (call) => giveUp(call, call.body.firebase_key));
  app.post('/user/finishSong', china, (call) => giveUp(call, call.body.key));

  app.post('/newReport', ({ body }) => ({ success: body.song && body.reason ? 1 : 0 }));
  app.post('/user/reportSong', china, ({ body }) => ({
    success: body.song && body.reason ? 1 : 0,
  }));
  app.post('/user/reportUser', ({ body, world }) => {
    // A report may leave the person out, but a person who is named must exist.
    const isKnown = !body.userid || world.people.whoever(body.userid);
    return { success: isKnown && (body.remark || body.report_category) ? 1 : 0 };
  });
}
