/*
 * Read-only routes that turn the world's performances and gift sums into the lists a profile
 * shows. Some of them answer for the person named in the body, the others for the caller alone.
 * Each handler fetches through sungBy, contributions or received, and then sorts, cuts or pages
 * the result and renames its fields for the client. The exported contributions and chinaRecords
 * also serve the route that shows another person's profile.
 */
import { pageOf } from '../../http/list-pages.ts';
import { type Call, type Services, china } from '../../http/paths.ts';
import { dayText, timeText } from '../../world/days.ts';
import type { Performance } from '../../world/stage/performances.ts';
import type { Person } from '../../world/people/people.ts';
import { support } from '../../world/people/support.ts';

/** What guests have sung, and who supports them, as profiles show it. */
export default function ({ app }: Services) {
  app.post('/api/usertop3history2', (call) => ({
    success: 1,
    data: best(sungBy(named(call), call)).map((sung) => ({
      ...record(sung),
      receiver: sung.singers.map(({ uid, name, picture }) => ({ uid, name, picture })),
      score: sung.points,
      gifter: supporters(sung),
      uids:
        sung.type === 'multi'
          ? JSON.stringify(sung.singers.map(({ name: singer, picture }) => ({ singer, picture })))
          : undefined,
    })),
  }));

  app.post('/api/getmytopcontri', (call) => ({ success: 1, data: contributions(named(call), call) }));

  app.post('/api/gettometopcontri', (call) => ({ success: 1, data: received(named(call), call) }));

  app.post('/api/getPersonalHistory', (call) => ({
    success: 1,
    data: sungBy(call.user, call).map((sung) => ({
      ...record(sung),
      location: sung.outlet.id,
      recorded: sung.recorded ? 1 : 0,
      marks: sung.points,
    })),
  }));

  app.post('/user/getTOP3Histories', china, (call) => ({ success: 1, data: chinaRecords(call.user, call) }));

  app.post('/user/getTopContributor', china, (call) => ({
    success: 1,
    data: pageOf(contributions(call.user, call), call.query.page),
  }));
  app.post('/user/getTopSupporter', china, (call) => ({
    success: 1,
    data: pageOf(received(call.user, call), call.query.page),
  }));

  /** Day by day, twenty days a page. */
  app.post('/user/getPersonalSongHistories', china, (call) => {
    // A Map keeps the order in which keys are first set, so the days come out in the order in
    // which sungBy first reaches them, and songs keep their order within a day.
    const days = new Map<string, object[]>();
    for (const { key: firebase_key, song, points: total, date } of sungBy(call.user, call)) {
      const { song_date, time } = when(date);
      const sung = { firebase_key, song: song.path_display, time, total };
      days.set(song_date, [...(days.get(song_date) ?? []), sung]);
    }
    // Grouping comes before paging, so a page counts days and never splits the songs of one day.
    // Three songs on two days make two entries.
    const all = [...days].map(([song_date, lists]) => ({ song_date, lists }));
    return { success: 1, data: pageOf(all, call.query.page) };
  });
}

/**
 * The uid is looked up within the caller's edition. An unknown or absent one falls back to the
 * caller, so these routes then answer with the caller's own data instead of an error.
 */
const named = ({ body, edition, user, world }: Call) => world.people.get(body.uid, edition) ?? user;

const sungBy = (person: Person, { world }: Call) => world.performances.of(person);

/**
 * Sorts a copy, because sort works in place and would reorder the list that the performances
 * handed out. Equal points keep their earlier order, and fewer than eight songs are all returned.
 */
const best = (sung: Performance[]) => [...sung].sort((a, b) => b.points - a.points).slice(0, 8);

/**
 * Takes the first three gifts in the order they are stored; nothing here sorts them by size.
 */
const supporters = ({ gifts }: Performance) =>
  gifts.slice(0, 3).map(({ person: { picture } }) => ({ picture }));

function record({ key, song, date, type }: Performance) {
  return {
    firebase_key: key,
    song: song.path_display,
    song_name: song.title,
    singer_name: song.singer,
    date,
    type,
  };
}

const when = (date: number) => ({ song_date: dayText(date), time: timeText(date) });

/**
 * The people this person has given to, with the sum for each; received is the opposite direction.
 * The uid goes out as receiveruid here but as plain uid there, so the two cannot stand in for each
 * other.
 */
export function contributions(person: Person, { world }: Call) {
  return world
    .part(support)
    .by(person)
    .map(({ person: { uid, name, picture }, total }) => ({ receiveruid: uid, name, picture, total }));
}

/** Who has given somebody gifts. */
function received(person: Person, { world }: Call) {
  return world
    .part(support)
    .of(person)
    .map(({ person: { uid, name, picture }, total }) => ({ uid, name, picture, total }));
}

/** What has brought the most points, as China's profiles show it. */
export function chinaRecords(person: Person, call: Call) {
  return best(sungBy(person, call)).map((sung) => ({
    firebase_key: sung.key,
    song: sung.song.path_display,
    ...when(sung.date),
    slot: sung.type,
    singers: sung.singers.map(({ name, picture }) => ({ name, picture })),
    total: sung.points,
    receivers: supporters(sung).map(({ picture }) => picture),
  }));
}
