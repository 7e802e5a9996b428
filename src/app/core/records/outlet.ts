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

/** One entry of an outlet's song queue; the first is the song on stage. */
export interface SongQueueItem {
  key: string;
  uid?: string;
  name?: string;
  songpath?: string;
  type?: string;
  [field: string]: unknown;
}
