import { Broadcast, Switch, TextByLanguage } from './settings';

/** Which marks the outlet shows. Some outlets send 1 or true for all of them. */
export interface MarkSettings {
  /** Of the song on stage. */
  selfMarks?: boolean;
  /** The best singers and givers of today. */
  todayMarks?: boolean;
  todayContribution?: boolean;
}

/** The gifts that it takes to reach each tier of show on the outlet's screen. */
export interface ScreenTiers {
  levels?: Record<string, { score: number }>;
  /** How the scores go on after the last. */
  frequency?: number;
}

/** Settings of one outlet; the tab shell loads them at check-in. */
export interface OutletSettings extends Broadcast {
  gslot?: { status?: Switch; slot?: number };
  showMarks?: MarkSettings;
  tables?: string[];
  singer_verify?: Switch;
  make_a_wish?: Switch;
  /** Guests may move their songs up the queue. */
  song_arrange?: Switch;
  /** The outlet's player is steered from the app, and everybody may open the options of every song. */
  karviobox?: Switch;
  /** Everybody there steers the player, not only the singer. */
  control_access?: Switch;
  /** Only the songs of the outlet's own list may be booked. */
  read_whitelist?: Switch;
  /** China: prices in gems. */
  specialSongPrice?: SpecialSongPrice;
  /** China: nobody sings there; without it, too. */
  nosing?: Switch;
  /** China: what each singer on stage has got so far. */
  currentMarks?: Record<string, unknown>;
}

/** China: the sums of marks at which the outlet celebrates, and the step by which they go on after the last. */
export interface MilestoneSettings {
  scores?: number[];
  frequency?: number;
}

export interface SpecialSongPrice {
  express_pass?: number;
  challenge?: number;
  gslot?: number;
  change_song?: number;
  djsong?: number;
}

/** One entry of an outlet's song queue in the international edition; the first is on stage. */
export interface SongQueueItem {
  key: string;
  /** "single", "duet", "multi", "gslot", "replacesong", "challenge", "djsong", "luckydraw", "ads" and others. */
  type: string;
  /** The song's path. */
  song?: string;
  song_name?: string;
  singer_name?: string;
  /** Missing on an open slot. */
  singeruid?: string;
  singer?: string;
  picture?: string;
  titlepicture?: string;
  titlearray?: string[];
  badgepicture?: string;
  idolbadgepicture?: string;
  singer_svip?: number;
  singer_qidol?: number;
  singerverified1?: Switch;
  singeruid2?: string;
  singer2?: string;
  picture2?: string;
  titlepicture2?: string;
  titlearray2?: string[];
  badgepicture2?: string;
  idolbadgepicture2?: string;
  singerverified2?: Switch;
  /** The singers of a group entry. */
  singers?: Record<
    string,
    { uid: string; name?: string; singer?: string; picture?: string; titlepicture?: string }
  >;
  /** What a group entry is called as a whole. */
  name?: string;
  vip?: number;
  singing_pass?: number;
  gslot?: boolean;
  challenge?: number | boolean;
  transfer?: SlotTransfer;
  location?: string;
}

/** An offer of a queued slot to another guest, waiting for the answer. */
export interface SlotTransfer {
  date: number;
  /** Of the giver. */
  ori_uid: string;
  ori_name: string;
  ori_pic: string;
  transfer_status: 'pending';
}

/** One entry of an outlet's song queue in the China edition. */
export interface ChinaSongQueueItem {
  key: string;
  /** "singing", "singing_pass", "express_pass", "gslot", "challenge", "djsong", "ads" and others. */
  type: string;
  /** "single", "duet", "multi" or "mvp". */
  slot?: string;
  /** Empty on an open slot. */
  singers?: ChinaPerformer[];
  song?: string;
  /** The singers of a group entry, in words. */
  singer?: string;
  name?: string;
  vip?: number;
  duplicate?: number;
  location?: string;
  /** On the entry on stage, where the whole queue is told: what each singer has got so far. */
  marks?: Record<string, unknown>;
}

export interface ChinaPerformer {
  uid: string;
  name: string;
  picture?: string;
  /** The title worn: a picture, or one for each language. */
  badge?: string | TextByLanguage;
  verifiedsing?: Switch;
  svip_badge?: string;
  svip_level?: number;
  user_level_badge?: string;
  user_level?: number;
}
