import type { Call, Services } from '../../http/paths.ts';
import type { Person } from '../../world/people.ts';
import type { SongOnStage } from '../../world/queues.ts';
import { support } from '../../world/support.ts';

interface Sung {
  song: SongOnStage;
  date: number;
  singers: Person[];
  score: number;
}

const day = 24 * 3600_000;
const pageSize = 20;

/** What guests have sung, and who supports them, as profiles show it. */
export default function ({ app }: Services) {
  const china = { edition: 'china' } as const;

  app.post('/api/usertop3history2', (call) => ({
    success: 1,
    data: best(sungBy(named(call), call)).map((sung, index) => ({
      ...record(sung, index),
      type: kindOf(sung),
      receiver: sung.singers.map(({ uid, name, picture }) => ({ uid, name, picture })),
      score: sung.score,
      gifter: supporters(sung.singers[0], call).map((picture) => ({ picture })),
      uids:
        sung.singers.length > 2
          ? JSON.stringify(sung.singers.map(({ name: singer, picture }) => ({ singer, picture })))
          : undefined,
    })),
  }));

  app.post('/api/getmytopcontri', (call) => ({ success: 1, data: contributions(named(call), call) }));
  app.post('/api/gettometopcontri', (call) => ({ success: 1, data: received(named(call), call) }));

  app.post('/api/getPersonalHistory', (call) => ({
    success: 1,
    data: sungBy(call.user, call).map((sung, index) => ({
      ...record(sung, index),
      type: kindOf(sung),
      recorded: index % 3 ? 0 : 1,
      marks: sung.score,
    })),
  }));

  app.post('/user/getTOP3Histories', china, (call) => ({ success: 1, data: chinaRecords(call.user, call) }));

  app.post('/user/getTopContributor', china, (call) => ({
    success: 1,
    data: pageOf(contributions(call.user, call), call),
  }));
  app.post('/user/getTopSupporter', china, (call) => ({
    success: 1,
    data: pageOf(received(call.user, call), call),
  }));

  /** Day by day, twenty days a page. */
  app.post('/user/getPersonalSongHistories', china, (call) => {
    const days = new Map<string, object[]>();
    sungBy(call.user, call).forEach((sung, index) => {
      const { song_date, time } = when(sung.date);
      const song = {
        firebase_key: `sung-${index}`,
        song: sung.song.path_display,
        time,
        total: sung.score,
      };
      days.set(song_date, [...(days.get(song_date) ?? []), song]);
    });
    const all = [...days].map(([song_date, lists]) => ({ song_date, lists }));
    return { success: 1, data: pageOf(all, call) };
  });
}

function pageOf<T>(rows: T[], { query }: Call): T[] {
  const from = Number(query.page ?? 0) * pageSize;
  return rows.slice(from, from + pageSize);
}

const named = ({ body, edition, user, world }: Call) => world.people.get(body.uid, edition) ?? user;

const best = (sung: Sung[]) => [...sung].sort((a, b) => b.score - a.score).slice(0, 8);

const kindOf = ({ singers }: Sung) => (singers.length > 2 ? 'multi' : singers.length > 1 ? 'duet' : 'single');

/** People of the house have sung on many more days than the lists of songs go back, and not always alone. */
function sungBy(person: Person, { world }: Call): Sung[] {
  const recent = world.performances.of(person);
  const past = person.ofHouse
    ? Array.from({ length: 3 }, (_, round) =>
        recent.map(({ song, date }) => ({ song, date: date - (round + 1) * 28 * day })),
      ).flat()
    : [];
  const others = [...world.people].filter(
    (other) => other !== person && other.ofHouse && other.country === person.country,
  );
  return [...recent, ...past].map(({ song, date }, index) => ({
    song,
    date,
    singers: [person, ...others.slice(0, index % 5 === 1 ? 1 : index % 5 === 3 ? 5 : 0)],
    score: 60 + ((index * 37) % 140),
  }));
}

/** What has brought the most points, as China's profiles show it. */
export function chinaRecords(person: Person, call: Call) {
  return best(sungBy(person, call)).map((sung, index) => ({
    firebase_key: `sung-${index}`,
    song: sung.song.path_display,
    ...when(sung.date),
    slot: kindOf(sung),
    singers: sung.singers.map(({ name, picture }) => ({ name, picture })),
    total: sung.score,
    receivers: supporters(sung.singers[0], call),
  }));
}

function record({ song, date }: Sung, index: number) {
  return {
    firebase_key: `sung-${index}`,
    song: song.path_display,
    song_name: song.title,
    singer_name: song.singer,
    date,
  };
}

function when(date: number) {
  const [song_date, time] = new Date(date).toISOString().split('T');
  return { song_date, time: time.slice(0, 5) };
}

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

function supporters(singer: Person, { world }: Call): string[] {
  return world
    .part(support)
    .of(singer)
    .slice(0, 3)
    .map(({ person: { picture } }) => picture);
}
