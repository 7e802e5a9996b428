/** What is on stage, as Home hands it over. */
export interface SongReportTarget {
  key: string;
  song: string;
  reportType: 'song' | 'singer';
  singer?: string;
  singeruid?: string;
  picture?: string;
  singer2?: string;
  singeruid2?: string;
  picture2?: string;
  phone?: string;
}

/** Reads it from the page's address, which anybody may have written; undefined when it is something else. */
export function targetOf(text?: string): SongReportTarget | undefined {
  try {
    const target = JSON.parse(text ?? '') as SongReportTarget;
    return ['song', 'singer'].includes(target.reportType) ? target : undefined;
  } catch {
    return undefined;
  }
}
