/*
 * Answers questions about finished songs: a single result, a night at an outlet, the gifts for a
 * song, a link to its recording and a summary of the year. Most handlers find a performance by its
 * key and pass it to a function that shapes it for one client, since each client expects its own
 * field names. The recording link and the file route belong together: the first puts a
 * performance's key into a path, and the second makes the audio from that key.
 */
import { melody } from '../files/melody.ts';
import { Reply } from '../http/answer.ts';
import { type Call, type Services, china, international } from '../http/paths.ts';
import type { Performance } from '../world/stage/performances.ts';
import { type Person, faceOf, titleOf } from '../world/people/people.ts';
import { bonusesOf } from '../world/stage/results.ts';
import type { World } from '../world/world.ts';

/** What became of a song, and its recording for whoever has sung it. */
export default function ({ app, files, fill }: Services) {
  // Both spellings of the path are served by the same handler, so a change to it reaches both.
  for (const path of ['/api/getsonghistorydetial', '/api/getsonghistorydetail']) {
    app.post(path, international, ({ body, world }) => {
      const sung = world.performances.find(body.firebase_key);
      return sung ? { success: 1, ...detail(sung) } : { success: 0 };
    });
  }

  /** A night runs from noon to noon, and has the date on which it began. */
  app.post('/api/branchdailyhistory2', international, ({ body, world }) => {
    const outlet = world.outlet(body.location);
    // '20260301' becomes 2026, 3 and 1. Anything else that fails the pattern leaves the three
    // parts undefined, noon becomes NaN, both comparisons below are false and the list is empty.
    const [, year, month, day] = (/^(\d{4})(\d\d)(\d\d)$/.exec(body.date) ?? []).map(Number);
    // Date counts months from 0, hence the subtraction. The noon is that of the server's time
    // zone.
    const noon = new Date(year, month - 1, day, 12).getTime();
    const sung = outlet ? world.performances.at(outlet) : [];
    // The start is excluded and the end included, so a song at exactly noon belongs to the night
    // that is ending and is never listed twice.
    const tonight = sung.filter(({ date }) => date > noon && date <= noon + 24 * 3600_000);
    return { success: 1, data: tonight.map(ofNight) };
  });

  app.post('/user/getSongRecords', china, ({ body, world }) => {
    const sung = world.performances.find(body.key);
    return sung ? { success: 1, data: chinaDetail(sung) } : { success: 0 };
  });

  /** The month in the path says nothing: uid and key are enough, and only the singer's own will do. */
  app.post('/user/createDoLink', international, ({ body, user, world }: Call) => {
    // A path ending in /my-01/7-abc.mp3 gives the uid 'my-01' and the name '7-abc'. When the path
    // doesn't fit, both stay undefined and no performance can match.
    const [, uid, name] = /^karvio-recording\/[^/]+\/([^/]+)\/(.+)\.mp3$/.exec(body.filepath ?? '') ?? [];
    // The search covers the caller's own performances only, and the name must equal outlet id,
    // hyphen and key: outlet 7 and key abc make '7-abc'. A song that was not recorded is passed
    // over even if its name fits.
    const sung = world.performances
      .of(user)
      .find(({ key, outlet, recorded }) => recorded && name === `${outlet.id}-${key}`);
    if (!sung || uid !== user.uid) return { success: 0 };
    // The key is encoded so that a slash or other special character in it stays within one path
    // segment, as the route for recordings expects.
    return { success: 1, link: `${world.assetHost}/recordings/${encodeURIComponent(sung.key)}` };
  });
  /** What Mei Lin got for her last recorded song can be looked up. */
  fill(({ world: { performances, tree, people } }) => {
    const sung = performances.of(people.get('my-01')!).find(({ recorded }) => recorded);
    // Without a recorded song nothing is put into the tree. The line above, however, relies on the
    // person being there already when this runs.
    if (!sung) return;
    const record = {
      seen: true,
      song: sung.song.path_display,
      rewardList: sung.gifts.map(({ total }) => total),
    };
    tree.set(`users/my-01/resultHistory/${sung.key}`, record);
  });

  // An unknown id answers with an empty list, not a failure. Half of each gift is given as kpoint,
  // rounded: a total of 25 gives 13.
  app.post('/getRewardList2', international, ({ body, world }) => ({
    success: 1,
    data: (world.performances.find(body.id)?.gifts ?? []).map(({ person, total }) => ({
      uid: person.uid,
      uidname: person.name,
      uidpicture: person.picture,
      kcredit: total,
      kpoint: Math.round(total / 2),
      rpmultiplier: 2,
    })),
  }));
  app.post('/api/sayThankYou', () => ({ success: 1 }));

  app.post('/getYearResult', international, ({ user, world }) => ({ success: 1, data: yearOf(user, world) }));

  files.get(
    '/recordings/:key',
    ({ params }) => new Reply(200, melody(params.key, 90), { 'Content-Type': 'audio/wav' }),
  );
}

function ofNight({ key, singers, gifts, song, date, points, type }: Performance) {
  // There must be at least one singer, as the first one's fields are read without a check. The
  // second is undefined for a solo, and spreading undefined adds no fields.
  const [first, second] = singers;
  return {
    firebase_key: key,
    receiveruid: first.uid,
    name: first.name,
    picture: first.picture,
    ...(second && { name2: second.name, picture2: second.picture }),
    uids:
      type === 'multi'
        ? JSON.stringify(singers.map(({ name: singer, picture }) => ({ singer, picture })))
        : '',
    song: song.path_display,
    date,
    type: type === 'djsong' ? 'single' : type,
    score: points,
    gifter: gifts.map(({ person: { picture } }) => ({ picture })),
  };
}

function detail({ singers, gifts, song, date, points, recorded, outlet, type }: Performance) {
  // The whole result goes into one singer entry, in which a second singer's fields carry the
  // suffix 2. Points and bonuses appear once, with the bonuses worked out for the first singer.
  const [first, second] = singers;
  return {
    singer: [
      {
        receiveruid: first.uid,
        name: first.name,
        picture: first.picture,
        titleobj: titleOf(first) ?? {},
        ...(second && {
          receiveruid2: second.uid,
          name2: second.name,
          picture2: second.picture,
          titleobj2: titleOf(second) ?? {},
        }),
        sum: points,
        ...bonusesOf(first, points),
        date,
        song: song.path_display,
        song_name: song.title,
        singer_name: song.singer,
        recorded: recorded ? 1 : 0,
        location: outlet.id,
        type,
      },
    ],
    gifter: gifts.map(({ person, total: sum }) => ({ ...faceOf(person), sum })),
  };
}

function chinaDetail({ singers, gifts, song, date, points, type }: Performance) {
  // Bonuses depend on the first singer alone. With 80 points, a bonus of 5 and a verified kpoint
  // of 3, total is 88 while original stays 80.
  const { bonus, verified_bonus } = bonusesOf(singers[0], points);
  return {
    singers: singers.map((singer) => ({ ...faceOf(singer), badge: titleOf(singer) ?? {} })),
    slot: type,
    date,
    song: song.path_display,
    total: points + bonus + verified_bonus.kpoint,
    original: points,
    gifters: gifts.map(({ person, total }) => ({ ...faceOf(person), total })),
  };
}

/** Everybody's songs and gifts, and where the guest stands among them. */
function yearOf(user: Person, { performances }: World) {
  // The sums are keyed by the Person object itself, so they rely on every performance and gift
  // referring to the same object for one person. The first three maps cover everybody; friends
  // holds who gave to this user, and idols whom this user gave to.
  const sung = new Map<Person, number>();
  const given = new Map<Person, number>();
  const got = new Map<Person, number>();
  const friends = new Map<Person, number>();
  const idols = new Map<Person, number>();
  const add = (sums: Map<Person, number>, person: Person, sum: number) =>
    sums.set(person, (sums.get(person) ?? 0) + sum);
  for (const { singers, points, gifts } of performances.all) {
    // Each singer of a shared song is credited with its full points, whereas its gifts count for
    // the first singer only. If A and B score 90 and C gives 30, sung has 90 for both, given has
    // 30 for C and got has 30 for A.
    for (const singer of singers) add(sung, singer, points);
    for (const { person, total } of gifts) {
      add(given, person, total);
      add(got, singers[0], total);
      if (singers[0] === user) add(friends, person, total);
      if (person === user) add(idols, singers[0], total);
    }
  }
  const own = performances.of(user);
  // Sorting a copy leaves the stored order alone. Someone who has sung nothing has no best song,
  // and both fields taken from it are undefined.
  const best = own.toSorted((a, b) => b.points - a.points)[0];
  // Undefined when nobody has given this user anything; the fields about the giver are then left
  // out of the answer, and the same goes for idol.
  const friend = first(friends);
  const idol = first(idols);
  return {
    ranking: rankOf(user, sung),
    totalranking: sung.size,
    song: best?.song.path_display,
    totalbestsongscore: best?.points,
    totalsong: own.length,
    totalsingsongkgem: own.length * 12,
    totalgift: given.get(user),
    giftranking: rankOf(user, given),
    gifttotal: given.size,
    totalreceived: got.get(user),
    receivedranking: rankOf(user, got),
    receivedtotal: got.size,
    ...(friend && { gifteruid: friend.uid, giftername: friend.name, gifterpicture: friend.picture }),
    ...(friend && { totalgiftergive: friends.get(friend) }),
    ...(idol && { receiveruid: idol.uid, receivername: idol.name, receiverpicture: idol.picture }),
    ...(idol && { totalreceiverget: idols.get(idol) }),
  };
}

/**
 * Highest sum first. Equal sums keep the order in which the people entered the map, so a tie still
 * gives two different ranks.
 */
const ranked = (sums: Map<Person, number>) =>
  [...sums].sort(([, a], [, b]) => b - a).map(([person]) => person);
const first = (sums: Map<Person, number>): Person | undefined => ranked(sums)[0];
/**
 * Ranks start at 1, and somebody without an entry gets 0, since indexOf gives -1 for them. With
 * sums of 90 for A and 70 for B, B has rank 2.
 */
const rankOf = (person: Person, sums: Map<Person, number>) => ranked(sums).indexOf(person) + 1;
