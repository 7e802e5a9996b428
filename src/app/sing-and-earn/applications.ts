import { Injectable, computed, inject, signal } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { Observable, lastValueFrom, map, tap } from 'rxjs';
import { Edition } from '../core/edition';
import { loggable } from '../core/http/api-reply';
import { Backend, Outcome, isUnsure, noneIfRefused, reasonOf } from '../core/http/backend';
import { LoadingState } from '../core/http/loading';
import { Dialogs } from '../core/overlays/dialogs';
import { Photos } from '../core/photos/photos';
import { Guest } from '../core/user/guest';

/** An application to the programme that pays singers. */
export interface KstaApplication {
  no?: number;
  /** "Pending" or "Complete"; whatever else is said, it was turned down. */
  status?: string;
  /** Why. */
  remark?: string;
  date?: number | string;
  guild?: unknown;
  name?: string;
  dob?: number | string;
  ic_number?: string;
  bank_name?: string;
  bank_holder?: string;
  bank_account?: string;
}

export interface Submission {
  path: string;
  /** The picture itself; empty without one. */
  signature: string;
  /** What is sent, with the address of the stored signature. */
  fieldsWith: (signature: string) => object;
  /** One form reaches a service that reads no JSON. */
  multipart?: boolean;
}

const thanks = {
  icon: 'success',
  title: 'swal.Application sent',
  text: 'swal.Thank you for joining us',
} as const;
const failure = {
  icon: 'error',
  title: 'swal.Failed to submit application',
  text: 'swal.Please try again later',
} as const;

const notSent = { is: 'refused', reply: {} } as const;

/** The guest's own application, which several pages show, and the way to send one. */
@Injectable({ providedIn: 'root' })
export class Applications {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly photos = inject(Photos);

  /** It belongs to one guest in one country. */
  private readonly known = signal<{ whose: string; application?: KstaApplication }>({ whose: '' });
  readonly current = computed(() =>
    this.known().whose === this.whose() ? this.known().application : undefined,
  );

  private readonly failed = signal('');
  /** Until it is there, nobody knows whether the guest has applied. */
  readonly state = computed((): LoadingState => {
    const whose = this.whose();
    return this.known().whose === whose ? 'there' : this.failed() === whose ? 'failed' : 'loading';
  });

  /** What the tab of the China edition asks is not what its other pages ask. */
  load(from: 'tab' | 'page'): Observable<KstaApplication | undefined> {
    const whose = this.whose();
    const body = { country: this.edition.country(), userid: this.guest.uid() };
    const path = this.edition.is('international')
      ? '/getapplyksta'
      : from === 'tab'
        ? '/user/getKYCStatus'
        : '/user/checkLastKstaApplication';
    return this.backend.read<KstaApplication | KstaApplication[] | undefined>(path, body).pipe(
      map((data) => [data ?? []].flat().find((application) => Object.keys(application).length)),
      tap((application) => this.known.set({ whose, application })),
    );
  }

  /** The same for a page that shows what is known. */
  refresh(from: 'tab' | 'page'): void {
    const whose = this.whose();
    this.failed.set('');
    if (this.guest.uid())
      this.load(from)
        .pipe(noneIfRefused())
        .subscribe({
          next: () => this.known.update((known) => (known.whose === whose ? known : { whose })),
          error: () => this.failed.set(whose),
        });
  }

  /**
   * Asks, stores the signature and sends the application. Resolves once the guest knows what has become of it; all
   * that was entered stays the form's.
   */
  async submit(submission: Submission): Promise<boolean> {
    if (!(await this.isSure())) return false;
    const whose = this.whose();
    this.dialogs.wait('swal.Please wait', 'swal.Processing');
    const outcome = await this.send(submission).finally(() => this.dialogs.endWait());
    const isSent = outcome.is === 'accepted';
    if (isSent)
      this.known.set({ whose, application: { ...outcome.reply, status: 'Pending', date: Date.now() } });
    await this.tell(outcome);
    return isSent;
  }

  /** Whoever applies vouches for what they have entered. */
  isSure(): Promise<boolean> {
    return this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Submit',
      text: 'swal.declare info',
      yes: 'apply-form2.Submit',
      no: 'swal.Cancel',
    });
  }

  /** Nothing of a begun application is kept, so that leaving it takes a word. */
  async mayLeave(fields: FieldTree<unknown>): Promise<boolean> {
    if (!fields().dirty()) return true;
    return this.dialogs.confirm({
      icon: 'warning',
      grave: true,
      title: 'apply-form2.Leave your application?',
      text: 'apply-form2.What you have entered will be lost',
      yes: 'apply-form2.Leave',
      no: 'apply-form2.Keep filling it in',
    });
  }

  /** What has become of one. */
  tell(outcome: Outcome<object>): Promise<void> {
    if (outcome.is === 'lost') return this.dialogs.message({ icon: 'info', text: reasonOf(outcome) });
    return this.dialogs.message(outcome.is === 'accepted' ? thanks : failure);
  }

  /** The reply is what was sent. */
  private async send({ path, signature, fieldsWith, multipart }: Submission): Promise<Outcome<object>> {
    const former = this.current();
    let link: string;
    try {
      link = signature && (await this.photos.addressOf(signature, this.guest.uid()));
    } catch (error) {
      console.warn('The signature was not stored.', loggable(error));
      return notSent;
    }
    const fields = fieldsWith(link);
    const outcome = await this.backend.send(path, multipart ? multipartOf(fields) : fields);
    const sent = { is: 'accepted', reply: fields } as const;
    if (!isUnsure(outcome)) return outcome.is === 'accepted' ? sent : outcome;
    // The lost answer may have been a yes: then a newer application waits than the former one.
    const latest = await lastValueFrom(this.load('page')).catch(() => 'unknown' as const);
    if (latest === 'unknown') return outcome;
    return latest?.status === 'Pending' && latest.date !== former?.date ? sent : notSent;
  }

  private whose(): string {
    return `${this.guest.uid()} ${this.edition.country()}`;
  }
}

/** Every value as text; one that is missing is empty. */
function multipartOf(fields: object): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value ?? ''));
  return form;
}
