import { Injectable, inject } from '@angular/core';
import { ApiReply } from '../core/http/api-reply';
import { Backend, reasonOf } from '../core/http/backend';
import { Dialogs } from '../core/overlays/dialogs';
import { ChinaUserLoader } from '../core/user/china-user-loader';
import { isYes } from './rights';

interface Sending<T> {
  /** Only a clear yes is one; else it is enough that nothing is said against it. */
  needsYes?: boolean;
  cover?: boolean;
  /** What a lost answer would have said, if it can be seen that all is done. */
  answerIfDone?: () => Promise<T | undefined>;
}

/**
 * What a guest changes in a guild, one thing after the other. Whoever asks hears only what is done; the guest is told
 * why something is not.
 */
@Injectable({ providedIn: 'root' })
export class GuildChanges {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly loader = inject(ChinaUserLoader);

  private readonly underWay = new Set<string>();
  private last: Promise<unknown> = Promise.resolve();

  /** The answer to what is done. A second tap, while the first is not answered, is none. */
  async send<T extends object = ApiReply>(
    path: string,
    body: object,
    { needsYes = false, cover, answerIfDone }: Sending<T> = {},
  ): Promise<T | undefined> {
    const wish = path + JSON.stringify(body);
    if (this.underWay.has(wish)) return undefined;
    this.underWay.add(wish);
    const answer = this.last.then(() =>
      this.backend.send<T & { success?: unknown }>(path, body, { verdict: 'ignored', cover }),
    );
    this.last = answer;
    const outcome = await answer;
    this.underWay.delete(wish);

    // The pages load with the guest's record. What is refused may be so since somebody else was faster.
    this.loader.loadUser('china');
    if (outcome.is === 'lost') {
      const reply = await answerIfDone?.();
      if (reply) return reply;
      void this.dialogs.message({ icon: 'error', text: reasonOf(outcome) });
      return undefined;
    }
    const { success } = outcome.reply;
    if (outcome.is === 'accepted' && (isYes(success) || (success == null && !needsYes))) return outcome.reply;
    void this.dialogs.message({ icon: 'error', text: reasonOf({ is: 'refused', reply: outcome.reply }) });
    return undefined;
  }
}
