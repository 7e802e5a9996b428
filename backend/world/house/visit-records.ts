/*
 * Writes the records that the outlet pages look up into the world's `tree`, and returns nothing.
 * It goes through the countries first, then the song folders and the outlets, and ends with a few
 * entries at fixed paths. Song lists come from `shelf`, which is asked for a folder by its key.
 * Lists are worked out once, during the call, so this code does not carry over later changes to
 * outlets or songs.
 */
import { aDay, dateOf } from '../days.ts';
import { membershipTable } from '../stage/prices.ts';
import { folders, shelf } from '../songs/shelves.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';

/** What the pages of an outlet visit read from the database. */
export function fillVisitRecords(world: World): void {
  const { tree, countries, outlets, songs, picture } = world;
  for (const { key } of countries) {
    const path = `countries/${key}`;
    const words = wordsOf(key === 'china' ? 'china' : 'international');
    tree.set(`${path}/membershipPackage`, membershipTable(outlets.filter(({ country }) => country === key)));
    tree.set(`${path}/songLibrary`, songLibrary(world));
    tree.set(`${path}/new_feature_banner`, {
      tables: {
        status: true,
        picture: picture('banner', words('Duet Night every Thursday', '每周四合唱之夜')),
        path: 'song-list?type=sing',
      },
      points: {
        status: true,
        picture: picture('banner', words('Sing and earn K POINTS', '唱歌赚 K POINT')),
        path: 'tabs/singearn',
      },
      ended: {
        status: false,
        picture: picture('banner', words('Lantern Festival', '灯会之夜')),
        path: 'tabs/home',
      },
    });
    tree.set(`${path}/floatButton`, { path: 'package2', picture: picture('chest', 'First top-up') });
  }
  tree.set(
    'songCategory',
    Object.entries(folders).map(([ch, { title }]) => ({ ch, en: title })),
  );
  for (const { id, country, read_whitelist } of outlets) {
    const path = `countries/${country}/outlets/${id}`;
    tree.set(`${path}/make_wish_trigger`, true);
    if (!read_whitelist) continue;
    // Dates step back one day per song: the first is dated now, the third two days ago. The order
    // of the shelf is therefore also newest first.
    const own = shelf(`Recommend_${country}`, songs).map((song, index) => [
      song.id,
      {
        id: song.id,
        oripath: song.path_display,
        songName: song.title,
        singerName: song.singer,
        thumbnail: song.picture,
        date_added: Date.now() - index * aDay,
      },
    ]);
    tree.set(`${path}/white_list`, Object.fromEntries(own));
  }
  // The corner stage has happy hour all night; at the first outlet, Kavitha sings without limit today.
  tree.set('countries/malaysia/outlets/MA106/happyhour', true);
  tree.set('unlimitedsinging/branch/MA101', { status: 1, time: 235_959, price: { higher: 5, lower: 0 } });
  // The date is part of the path, so today and tomorrow each need an entry; a run that passes
  // midnight still finds one.
  for (const day of [Date.now(), Date.now() + aDay])
    tree.set(`unlimitedsinging/users/${dateOf(new Date(day))}/my-05`, true);
}

/**
 * Ids count from the position in `folders`, so putting a folder in between renumbers those after
 * it.
 */
function songLibrary({ songs }: World) {
  return Object.entries(folders).map(([title_ch, { title }], index) => ({
    id: `library-${index + 1}`,
    title_en: title,
    title_ch,
    songList: shelf(title_ch, songs).map(({ name, path_display, picture }) => ({
      name,
      path_display,
      thumbnail: picture,
    })),
  }));
}
