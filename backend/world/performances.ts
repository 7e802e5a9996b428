import type { Person } from './people.ts';
import type { SongOnStage } from './queues.ts';
import { Chance } from './random.ts';
import { songsOf } from './shelves.ts';
import type { SongLibrary } from './songs.ts';

export interface Performance {
  song: SongOnStage;
  /** Milliseconds since the epoch. */
  date: number;
}

const day = 24 * 3600_000;

/** What everybody has sung, the latest first. */
export class Performances {
  private readonly songs: SongLibrary;
  private readonly sung = new Map<Person, Performance[]>();

  constructor(songs: SongLibrary) {
    this.songs = songs;
  }

  of(singer: Person): Performance[] {
    if (!this.sung.has(singer)) this.sung.set(singer, singer.ofHouse ? this.past(singer) : []);
    return this.sung.get(singer)!;
  }

  add(singer: Person, song: SongOnStage): void {
    this.sung.set(singer, [{ song, date: Date.now() }, ...this.of(singer)]);
  }

  /** The cast has sung before. The file of the third song has left the library since. */
  private past({ uid, country }: Person): Performance[] {
    const chance = new Chance([...uid].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 3) | 0);
    return Array.from({ length: 9 }, (_, index) => {
      const song = chance.pick(songsOf(country, this.songs));
      const path_display = index === 2 ? `/Old tapes${song.path_display}` : song.path_display;
      return { song: { ...song, path_display }, date: Date.now() - (index + 1) * 3 * day };
    });
  }
}
