/*
 * Keeps boards of wanted songs and takes requests for songs that the library lacks. All boards
 * share one flat list in the world, and an outlet's board is the entries that bear its key. New
 * demands, listings and likes work on that same list. Requests are stored apart from it, as
 * tickets, through take, whose result each edition wraps in its own reply.
 */
import { type Call, type Services, china } from '../../http/paths.ts';
import { tickets } from '../../world/songs/tickets.ts';
import type { World } from '../../world/world.ts';

interface Demand {
  id: number;
  outlet: string;
  song: string;
  type: string;
  name: string;
  picture: string;
  likes: string[];
}

/** The boards of wanted songs. Something hangs on each from the start. */
function demands(world: World): Demand[] {
  const people = [...world.people].filter(({ edition }) => edition === 'china').slice(3, 6);
  const songs = world.songs.of('Mandarin');
  // Ids are ten times the board plus one to three, so board 2 has 21, 22 and 23. Its songs are the
  // Mandarin ones at 20, 23 and 26, which means the library must reach that far for the last
  // board. The first demand has no likes, the others one each.
  return world.outletsOf('china').flatMap(({ key }, board) =>
    people.map(({ name, picture, uid }, index) => ({
      id: board * 10 + index + 1,
      outlet: key,
      song: songs[board * 10 + index * 3].path_display,
      type: 'sing',
      name,
      picture,
      likes: index ? [uid] : [],
    })),
  );
}

/** Songs that guests would like to hear, or to find in the library. */
export default function ({ app }: Services) {
  app.post('/api/newSongDemand', ({ body, world, user }) => {
    const song = world.songs.at(body.song);
    const outlet = world.outlet(body.location);
    if (!song || !outlet) return { success: 0 };
    const all = world.part(demands);
    const { name, picture } = user;
    const outletKey = outlet.key;
    const type = body.type || 'sing';
    // Ids from here on lie above 1000, clear of the first ones for up to a hundred boards. They
    // stay distinct because demands are only added to the list, so its length keeps growing.
    all.push({
      id: all.length + 1000,
      outlet: outletKey,
      song: song.path_display,
      type,
      name,
      picture,
      likes: [],
    });
    return { success: 1 };
  });

  app.post('/api/getSongDemand', china, ({ body, world }) => {
    const key = world.outlet(body.location)?.key;
    // An unknown location leaves the key undefined, which no demand bears, so the list comes back
    // empty.
    const wanted = world.part(demands).filter(({ outlet }) => outlet === key);
    return { success: 1, data: wanted.map(({ outlet: _, ...demand }) => demand) };
  });

  app.post('/api/likeSongDemand', china, ({ body, world, user }) => {
    const demand = world.part(demands).find(({ id }) => id === Number(body.id));
    // A second like by the same user adds nothing and answers 0.
    if (!demand || demand.likes.includes(user.uid)) return { success: 0 };
    demand.likes.push(user.uid);
    return { success: 1 };
  });

  // Gives 1 or 0 for the callers to wrap. Without both a song and a singer's name no ticket is
  // written.
  const take = ({ body: { song, singername }, user, world }: Call) => {
    if (!song || !singername) return 0;
    world.part(tickets).add(user, song, singername);
    return 1;
  };
  app.post('/api/newSongRequest', (call) => ({ success: take(call) }));
  app.post('/user/newSongRequest', china, (call) => {
    const success = take(call);
    return {
      success,
      message: success ? 'swal.We have received your song request' : 'swal.too many request',
    };
  });
}
