import { Switch } from './settings';

export interface MarkSettings {
  marks?: boolean;
  selfMarks?: boolean;
  total?: boolean;
  [field: string]: unknown;
}

/** Settings of one outlet; the tab shell loads them at check-in. */
export interface OutletSettings {
  gslot?: { status?: Switch; slot?: number };
  showMarks?: MarkSettings;
  tables?: string[];
  singer_verify?: Switch;
  [field: string]: unknown;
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
  singerverified1?: number;
  singeruid2?: string;
  singer2?: string;
  picture2?: string;
  titlepicture2?: string;
  titlearray2?: string[];
  badgepicture2?: string;
  idolbadgepicture2?: string;
  singerverified2?: number;
  /** The singers of a group entry. */
  singers?: Record<string, { uid: string; name?: string; singer?: string; picture?: string }>;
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
  [field: string]: unknown;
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
}

export interface ChinaPerformer {
  uid: string;
  name: string;
  picture?: string;
  badge?: string;
  verifiedsing?: number;
  svip_badge?: string;
  svip_level?: number;
  user_level_badge?: string;
  user_level?: number;
}
