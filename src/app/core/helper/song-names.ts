/** How a song's path is read: in the China edition its file name may be percent-encoded by itself. */
export interface SongPathForm {
  encodedName?: boolean;
}

/** "Singer-Title (Live).mp4" gives "Title"; a file name without a dash is its own title. */
export function songTitle(path: string | null | undefined, form: SongPathForm = {}): string {
  const [first, second] = pieces(path, form);
  return second ? second.split(/[([.)]/, 1)[0].trim() : first;
}

export function songSinger(path: string | null | undefined, form: SongPathForm = {}): string {
  return pieces(path, form)[0];
}

/** The file name, split at its dashes, narrow and wide. */
function pieces(path: string | null | undefined, { encodedName }: SongPathForm): string[] {
  if (!path) return [''];
  const whole = /https?:\/\//.test(path) ? decoded(path) : path.replaceAll('\\', '/');
  const name = whole.slice(whole.lastIndexOf('/') + 1);
  return (encodedName ? decoded(name) : name).split(/[-\uFF0D]+/);
}

/** A stray "%" is part of a name, not an escape. */
function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
