export interface GuildNotice {
  no: number | string;
  title?: string;
  /** May hold markup. */
  description?: string;
  image?: string;
  date?: number | string;
  /** 0 while the guest has not read it. */
  read?: number | string | boolean;
}

/** The newest first; those of one moment stay as they came. */
export const newestFirst = (notices: GuildNotice[]) =>
  notices.toSorted((a, b) => (Number(b.date) || 0) - (Number(a.date) || 0));
