import { melody } from '../files/melody.ts';
import { Reply } from '../http/answer.ts';
import type { Call, Services } from '../http/paths.ts';
import type { Performance } from '../world/performances.ts';
import { type Person, wornBy } from '../world/people.ts';

/** What became of a song, and its recording for whoever has sung it. */
export default function ({ app, files }: Services) {
  const international = { edition: 'international' } as const;

  for (const path of ['/api/getsonghistorydetial', '/api/getsonghistorydetail']) {
    app.post(path, international, ({ body, world }) => {
      const sung = world.performances.find(body.firebase_key);
      return sung ? { success: 1, ...detail(sung) } : { success: 0 };
    });
  }

  /** A night runs from noon to noon, and has the date on which it began. */
  app.post('/api/branchdailyhistory2', international, ({ body, world }) => {
    const outlet = world.outlet(body.location);
    const [, year, month, day] = (/^(\d{4})(\d\d)(\d\d)$/.exec(body.date) ?? []).map(Number);
    const noon = new Date(year, month - 1, day, 12).getTime();
    const sung = outlet ? world.performances.at(outlet) : [];
    const tonight = sung.filter(({ date }) => date > noon && date <= noon + 24 * 3600_000);
    return { success: 1, data: tonight.map(ofNight) };
  });

  app.post('/user/getSongRecords', { edition: 'china' }, ({ body, world }) => {
    const sung = world.performances.find(body.key);
    return sung ? { success: 1, data: chinaDetail(sung) } : { success: 0 };
  });

  /** The month in the path says nothing: uid and key are enough, and only the singer's own will do. */
  app.post('/user/createDoLink', international, ({ body, user, world }: Call) => {
    const [, uid, name] = /^karvio-recording\/[^/]+\/([^/]+)\/(.+)\.mp3$/.exec(body.filepath ?? '') ?? [];
    const sung = world.performances
      .of(user)
      .find(({ key, outlet, recorded }) => recorded && name === `${outlet.id}-${key}`);
    if (!sung || uid !== user.uid) return { success: 0 };
    return { success: 1, link: `${world.assetHost}/recordings/${encodeURIComponent(sung.key)}` };
  });
  files.get(
    '/recordings/:key',
    ({ params }) => new Reply(200, melody(params.key, 90), { 'Content-Type': 'audio/wav' }),
  );
}

function ofNight({ key, singers, gifts, song, date, points, type }: Performance) {
  const [first, second] = singers;
  return {
    ...{ firebase_key: key, receiveruid: first.uid, name: first.name, picture: first.picture },
    ...(second && { name2: second.name, picture2: second.picture }),
    uids:
      type === 'multi'
        ? JSON.stringify(singers.map(({ name: singer, picture }) => ({ singer, picture })))
        : '',
    ...{ song: song.path_display, date, type: type === 'djsong' ? 'single' : type, score: points },
    gifter: gifts.map(({ person: { picture } }) => ({ picture })),
  };
}

function detail({ singers, gifts, song, date, points, recorded, outlet, type }: Performance) {
  const [first, second] = singers;
  const isVerified = first.verifiedsing === 1;
  return {
    singer: [
      {
        ...{ receiveruid: first.uid, name: first.name, picture: first.picture, titleobj: titleOf(first) },
        ...(second && {
          ...{ receiveruid2: second.uid, name2: second.name, picture2: second.picture },
          titleobj2: titleOf(second),
        }),
        sum: points,
        bonus: points > 400 ? Math.round(points / 20) : 0,
        verified_bonus: { kpoint: isVerified ? Math.round(points / 10) : 0, kgem: isVerified ? 5 : 0 },
        date,
        song: song.path_display,
        song_name: song.title,
        singer_name: song.singer,
        recorded: recorded ? 1 : 0,
        location: outlet.id,
        type,
      },
    ],
    gifter: gifts.map(({ person, total: sum }) => ({ ...face(person), sum })),
  };
}

function chinaDetail({ singers, gifts, song, date, points, type }: Performance) {
  return {
    singers: singers.map((singer) => ({ ...face(singer), badge: titleOf(singer) })),
    slot: type,
    date,
    song: song.path_display,
    total: points,
    original: Math.round(points / 1.1),
    gifters: gifts.map(({ person, total }) => ({ ...face(person), total })),
  };
}

const face = ({ uid, name, picture }: Person) => ({ uid, name, picture });

function titleOf(person: Person) {
  const [worn] = wornBy(person);
  return worn ? { English: worn.picture } : {};
}
