import { Injectable, inject } from '@angular/core';
import { format } from 'date-fns';
import { Backend } from '../core/http/backend';

export interface Recorded {
  key: string;
  /** Of the singer. */
  uid: string;
  /** Of the outlet. */
  location: string;
  date: number;
}

export const noSound = 'Audio link is not supported or cannot be loaded';

/** Where the recording of a song lies: a folder for each month, and in it one for each singer. */
export function recordingPath({ key, uid, location, date }: Recorded): string {
  return `karvio-recording/${format(date, 'yyyy-M')}/${uid}/${location}-${key}.mp3`;
}

@Injectable({ providedIn: 'root' })
export class Recordings {
  private readonly backend = inject(Backend);

  /** An address to play; undefined when there is none to be had. */
  async link(recorded: Recorded): Promise<string | undefined> {
    const asked = { filepath: recordingPath(recorded) };
    const answer = await this.backend.send<{ link?: string }>('/user/createDoLink', asked, {
      verdict: 'optional',
    });
    return answer.is === 'accepted' ? answer.reply.link : undefined;
  }
}
