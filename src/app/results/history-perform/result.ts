/*
 * Brings the answers of two differently built backends into one shape, so the pages and the share
 * sheet need not know which one replied. One function reads a performance entry with its two
 * singers side by side, the other a record with a list of singers. Both limit the listed singers
 * by the type of song and have the song's name composed by songLine. Neither changes its input.
 */
import { isOn } from '../../core/is-on';
import { Switch, TextByLanguage } from '../../core/records/settings';
import { singersOf } from '../../shared/outlet/slot-kinds';
import { SongReader, songLine } from '../../shared/songs/song-cards';
import { Recorded } from '../recording';

/** What has become of a song, whichever backend tells it. */
export interface Result {
  /** Nobody when it is not known how many have sung it. */
  singers: ResultSinger[];
  /** Whom the card for friends names, however many have sung. */
  first?: ResultSinger;
  points: number;
  bonuses: Bonus[];
  date?: number;
  song: string;
  recording?: Recorded;
  /** The most generous first, where the backend does not say otherwise. */
  supporters: Supporter[];
}

export interface ResultSinger {
  uid: string;
  name: string;
  picture?: string;
  title?: string | TextByLanguage;
}

/**
 * The amounts of one bonus belong together: they are kept or dropped as a whole.
 */
interface Bonus {
  title: string;
  amounts: { value: number; currency: 'kpoint' | 'kgem' }[];
}

interface Supporter {
  uid: string;
  name: string;
  picture?: string;
  sum: number;
}

/**
 * The entries come as a list, but resultOf reads only the first one.
 */
export interface SongHistoryDetail {
  singer?: SingerEntry[];
  gifter?: Supporter[];
}

/**
 * One entry describes the whole performance: the fields ending in 2 belong to the second singer of
 * a duet and are absent otherwise.
 */
interface SingerEntry {
  receiveruid: string;
  name: string;
  picture?: string;
  titleobj?: TextByLanguage;
  receiveruid2?: string;
  name2?: string;
  picture2?: string;
  titleobj2?: TextByLanguage;
  sum?: number;
  bonus?: number;
  verified_bonus?: { kpoint?: number; kgem?: number };
  date: number;
  song: string;
  singer_name?: string;
  song_name?: string;
  recorded?: Switch;
  location: string;
}

export interface ChinaSongRecord {
  singers?: { uid: string; name: string; picture?: string; badge?: TextByLanguage }[];
  slot?: string;
  date: number;
  song: string;
  total?: number;
  /** Without the bonus. */
  original?: number;
  gifters?: { uid: string; name: string; picture?: string; total: number }[];
}

/** Nobody is shown for a group, nor where it is not known how many have sung. */
function shownOf(type: string): number {
  // A single song gives 1 and a duo 2. An unknown type and a group, which singersOf reports as
  // Infinity, both end at 0; slicing up to Infinity would list a group as if it were a duet.
  const singers = singersOf(type) ?? 0;
  return singers === Infinity ? 0 : singers;
}

interface Asked {
  key: string;
  type?: string;
  country: string;
}

export function resultOf(
  { singer = [], gifter = [] }: SongHistoryDetail,
  { key, type = '', country }: Asked,
  names: SongReader,
): Result {
  const supporters = gifter.toSorted((a, b) => b.sum - a.sum);
  const [entry] = singer;
  // Without an entry the result is empty, with no date and no first singer, but the supporters are
  // still passed on.
  if (!entry) return { singers: [], points: 0, bonuses: [], song: '', supporters };
  const { receiveruid: uid, name, picture, titleobj, date, location } = entry;
  // The second place is filled in even for a single song, with blanks; the slice below is what
  // keeps it from being shown.
  const both = [
    { uid, name, picture, title: titleobj },
    {
      uid: entry.receiveruid2 ?? '',
      name: entry.name2 ?? '',
      picture: entry.picture2,
      title: entry.titleobj2,
    },
  ];
  // The recording takes its key from the request, because the entry has none, and its uid from the
  // first singer.
  return {
    singers: both.slice(0, shownOf(type)),
    first: both[0],
    points: entry.sum ?? 0,
    bonuses: bonusesOf(entry, country),
    date,
    song: songLine(entry, names),
    recording: isOn(entry.recorded) ? { key, uid, location, date } : undefined,
    supporters,
  };
}

/**
 * A bonus of 20 with no verified bonus leaves Q.IDOL alone; with nothing above zero the list is
 * empty. The country changes only the title of the second bonus.
 */
function bonusesOf({ bonus = 0, verified_bonus }: SingerEntry, country: string): Bonus[] {
  const { kpoint = 0, kgem = 0 } = verified_bonus ?? {};
  const all: Bonus[] = [
    { title: 'Q.IDOL', amounts: [{ value: bonus, currency: 'kpoint' }] },
    {
      title: country === 'hongkong' ? 'VOL' : 'VERIFIED SINGER',
      amounts: [
        { value: kpoint, currency: 'kpoint' },
        { value: kgem, currency: 'kgem' },
      ],
    },
  ];
  return all.filter(({ amounts }) => amounts.some(({ value }) => value > 0));
}

export function chinaResultOf(record: ChinaSongRecord, names: SongReader): Result {
  // The original falls back to the total, so a record of 300 without one gives a bonus of 300 -
  // 300 = 0 and not 300. The total has to stand before it in the pattern, as a default can use
  // only names already bound.
  const { singers = [], slot = '', date, song, total = 0, original = total, gifters = [] } = record;
  // The bonus is listed here even when it is 0, unlike in resultOf. The supporters stay in the
  // order received, with their total renamed to sum, and there is neither a first singer nor a
  // recording.
  return {
    singers: singers.slice(0, shownOf(slot)).map(({ badge: title, ...singer }) => ({ ...singer, title })),
    points: total,
    bonuses: [{ title: 'earning.bonus', amounts: [{ value: total - original, currency: 'kpoint' }] }],
    date,
    song: songLine({ song }, names),
    supporters: gifters.map(({ total: sum, ...supporter }) => ({ ...supporter, sum })),
  };
}
