import { Injectable, inject } from '@angular/core';
import { Observable, lastValueFrom, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { soundRecords } from '../../core/records/sound-records';
import { Guest } from '../../core/user/guest';
import { Standing } from './standing';

export interface PersonalVideo {
  title: string;
  video: string;
  type: string;
}

/** What an SVIP may do once a day: have the own film greet the outlet, and one of the list played. */
type Right = 'canCheckIn' | 'canPlay';

/** The films of an SVIP on the outlet's screen. */
@Injectable({ providedIn: 'root' })
export class SvipFilms {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly standing = inject(Standing);
  private readonly store = this.edition.store;
  private readonly user = inject(Guest).user;
  private readonly base = this.edition.is('china') ? '/user' : '';

  list(svip: number): Observable<PersonalVideo[]> {
    const about = { location: this.edition.country(), svip };
    return this.backend
      .read<PersonalVideo[]>(`${this.base}/getUserPersonalVideo`, about)
      .pipe(map((films) => soundRecords<PersonalVideo>(films, 'video')));
  }

  /** True when the film is queued. */
  checkIn(): Promise<boolean> {
    const { name, picture } = this.user();
    return this.queue('/svipCheckin', { svip_level: this.standing.svipLevel(), name, picture }, 'canCheckIn');
  }

  /** True when the film is queued. */
  play({ video, type }: PersonalVideo): Promise<boolean> {
    return this.queue(`${this.base}/playPersonalVideo`, { video, type }, 'canPlay');
  }

  private async queue(path: string, film: object, right: Right): Promise<boolean> {
    this.dialogs.wait('swal.Please wait', 'swal.We are queuing your svip video');
    const outcome = await this.backend.send(path, film, { here: true, verdict: 'optional' });
    const isQueued = outcome.is === 'accepted' || (outcome.is === 'lost' && (await this.isUsed(right)));
    this.dialogs.endWait();
    if (!isQueued) {
      const text = outcome.is === 'refused' ? outcome.reply.message : undefined;
      void this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong', text });
      return false;
    }
    this.store.updateSvipVideoRecord({ ...this.store.svipVideoRecord.value, [right]: false });
    void this.dialogs.message({
      icon: 'success',
      title: 'swal.Got it',
      text: 'swal.Your video will be play shortly',
    });
    return true;
  }

  /** An answer can be lost, and a phone then ask twice by itself: the right tells whether it was done. */
  private isUsed(right: Right): Promise<boolean> {
    type Rights = ApiReply & { [right in Right]?: unknown };
    const about = { country: this.edition.country() };
    const rights = this.backend.readReply<Rights>(`${this.base}/getSvipVideoRecords`, about);
    return lastValueFrom(rights).then(
      (answer) => answer[right] != null && !isOn(answer[right]),
      () => false,
    );
  }
}
