import { Injectable, inject } from '@angular/core';
import { Edition, storedCountry } from '../edition';
import { textOf } from '../records/sound-records';
import { inScript, loadChineseScript, scriptFor } from './chinese-script';
import { Languages } from './languages';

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
  const text = textOf(path);
  if (!text) return [''];
  const whole = /https?:\/\//.test(text) ? decoded(text) : text.replaceAll('\\', '/');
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

/** Songs and singers as the guest reads them: by the path of the file, in the script that goes with the language. */
@Injectable({ providedIn: 'root' })
export class SongNames {
  private readonly isChina = inject(Edition).is('china');
  private readonly languages = inject(Languages);
  private readonly form: SongPathForm = { encodedName: this.isChina };

  title(path?: string | null): string {
    return this.read(songTitle(path, this.form));
  }

  /** In the China edition, singers keep the script in which they write their names. */
  singer(path?: string | null): string {
    const singer = songSinger(path, this.form);
    return this.isChina ? singer : this.read(singer);
  }

  read(name: string): string {
    return inScript(name, this.script());
  }

  /** Resolves when names come in the guest's script; until then Chinese names stay as written. */
  async load(): Promise<void> {
    await loadChineseScript(this.script());
  }

  private script() {
    return scriptFor(this.languages.current(), storedCountry.read());
  }
}
