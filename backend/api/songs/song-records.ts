/*
 * Turns the world's performances, songs and shelves into the replies of the application backends.
 * Histories pass through record and songs for the China edition through chinaSong, so a field
 * changed in either shows up in several replies. The handlers only read, apart from
 * /user/updateSong, which finds a slot in the queue and leaves the change itself to bookings.
 */
import { type Services, china } from '../../http/paths.ts';
import { aYear } from '../../world/days.ts';
import { chinaEntry } from '../../world/stage/queue-entries.ts';
import type { Performance } from '../../world/stage/performances.ts';
import { folders, shelf } from '../../world/songs/shelves.ts';
import { type Song, playerRoot } from '../../world/songs/songs.ts';
import { videosOf } from '../../world/songs/videos.ts';
import type { World } from '../../world/world.ts';

/** What the application backends know of songs: who sang them, and what they recommend. */
export default function ({ app }: Services) {
  for (const path of ['/api/getSingerHistory', '/getSingerHistory']) {
    app.post(path, ({ body, world, edition, user }) => {
      // If nobody in this edition has the given userid, the caller's own history is returned.
      const singer = world.people.get(body.userid, edition) ?? user;
      return { success: 1, data: world.performances.of(singer).map((sung) => record(sung, world)) };
    });
  }

  app.post('/user/getSongHistories', china, ({ user, world }) => ({
    success: 1,
    data: world.performances.of(user).map((sung) => {
      // This edition gets three fields only; the date and the names that record adds are dropped.
      const { oripath, history, picture } = record(sung, world);
      return { oripath, history, picture };
    }),
  }));

  /** Songs by an act of this name, wherever their files say so. */
  app.post('/api/searchSongKeywords', ({ body, world }) => {
    // The whole name has to match, apart from case and outer spaces: " the owls " finds The Owls
    // but not The Owls Trio.
    const wanted = String(body.keywords).trim().toLowerCase();
    const songs = world.songs.all.filter(({ singer }) => singer.toLowerCase() === wanted);
    return { success: 1, data: songs.slice(0, 100).map(({ path_display }) => ({ path: path_display })) };
  });

  app.post('/user/searchSongs', china, (call) => {
    const songs = call.world.songs.search(call.body.keywords);
    // Each video takes its names from the song at the same index, so videosOf has to keep the
    // order of the songs and leave no gaps. The fields after the spread replace the song's type,
    // path and thumbnail, while path_display stays the song's.
    const videos = videosOf(songs, call).map(({ path_display, path_thumbnail, type }, index) => ({
      ...chinaSong(songs[index]),
      type,
      path: path_display,
      dropbox: path_display,
      thumbnail: path_thumbnail,
    }));
    // The cut at 300 applies to the songs alone; the videos follow after them.
    return { success: 1, data: [...songs.slice(0, 300).map(chinaSong), ...videos] };
  });

  app.post('/user/getSongsRecommended', china, ({ body, world }) => {
    // Comparing the two conditions splits the folders: the type djsong gives just the remix
    // folder, and any other type gives all the rest. The ids below count within that selection,
    // from 1.
    const names = Object.keys(folders).filter(
      (name) => (name === 'DJ REMIX SONG') === (body.type === 'djsong'),
    );
    const data = names.map((category, index) => ({
      id: index + 1,
      category,
      lists: shelf(category, world.songs).map(chinaSong),
      ...(category === '经典歌曲' && {
        photos: ['九十年代之夜', '全场大合唱'].map((name) => world.picture('outlet', name)),
      }),
    }));
    return { success: 1, data };
  });

  /** The song of a place in the queue; the place and whoever holds it stay. */
  app.post('/user/updateSong', china, ({ body, world, user, queues, bookings }) => {
    const outlet = world.outlet(body.location);
    const slot = outlet && queues.find(outlet, body.key);
    // An unknown outlet, an unknown key and a user who is not among the slot's singers all end
    // here. Past this line the outlet exists, which the exclamation marks below rely on.
    if (!slot?.singers.includes(user)) return { success: false, message: 'swal.You are not the one' };
    // When bookings turns the change down, the app is told that money is lacking.
    const changed = bookings.changeSong(outlet!, slot, user, body.song);
    return changed
      ? { success: true, data: chinaEntry(outlet!, slot, world.picture) }
      : { success: false, nomoney: 1 };
  });
}

/**
 * Path and title come from the song as the performance keeps it, but the picture is taken from the
 * library of today. If the path is no longer there, a picture made from the title takes its place.
 * The names are added only for performances of the last sixth of a year, about two months.
 */
function record({ song, date }: Performance, { songs, picture }: World) {
  return {
    oripath: playerRoot + song.path_display,
    history: song.path_display.split('/').at(-1),
    // What was sung long ago has no name but its file's.
    ...(Date.now() - date < aYear / 6 && { song_name: song.title, singer_name: song.singer }),
    picture: songs.at(song.path_display)?.picture ?? picture('song', song.title),
    date,
  };
}

function chinaSong({ path_display, title, singer, picture }: Song) {
  return {
    type: 'library',
    path: path_display,
    path_display,
    songName: title,
    singerName: singer,
    thumbnail: picture,
  };
}
