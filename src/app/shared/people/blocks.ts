/*
 * Blocks and unblocks people, and keeps the list in the edition's store in step with the backend.
 * Both deeds run through `isDone`, which asks the guest, sends the request and reports the result.
 * The store changes after the backend has accepted, so a refusal or a failed request leaves the
 * list as it was.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend, orUnsent } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { BlockedUser } from '../../core/records/user';

/** Path and the field that names the other one, by edition. */
const deeds = {
  block: {
    title: 'swal.Block User',
    question: 'swal.Are you sure you want to block',
    done: 'swal.Block user successfully',
    fault: 'swal.Failed to block user',
    international: ['/api/blockUser', 'blockuid'],
    china: ['/user/blockUser', 'toblock_uid'],
  },
  unblock: {
    title: 'swal.Unblock User',
    question: 'swal.Are you sure you want to unblock',
    done: 'swal.User unblocked',
    fault: 'swal.Failed to unblock user',
    international: ['/api/unblockUser', 'blockuid'],
    china: ['/user/unblockUser', 'tounblock_uid'],
  },
};

/** Of whom the guest wants to hear nothing more. */
@Injectable({ providedIn: 'root' })
export class Blocks {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly translate = inject(TranslateService);

  /**
   * The store's own signal, so readers see a change as soon as `block` or `unblock` has written
   * it.
   */
  readonly all = this.edition.store.blockUserInfo.signal;

  /** Resolves with whether it was done: the guest is asked first, and told. */
  async block(person: BlockedUser): Promise<boolean> {
    if (!(await this.isDone('block', person))) return false;
    this.edition.store.addBlockUser(person);
    return true;
  }

  async unblock(person: BlockedUser): Promise<void> {
    if (await this.isDone('unblock', person)) this.edition.store.removeBlockUser(person.blockuid);
  }

  private async isDone(deed: keyof typeof deeds, { blockuid, name, picture }: BlockedUser): Promise<boolean> {
    // Taking out the four texts leaves `requests` with just the two editions, which is what allows
    // the lookup by edition name below.
    const { title, question, done, fault, ...requests } = deeds[deed];
    const text = await this.translate.getAsync(question, { name });
    // A guest who says no gets false without a request or a message. The title also labels the
    // button that agrees.
    if (!(await this.dialogs.confirm({ picture, title, text, yes: title, no: 'swal.cancel' }))) return false;
    // For a block in the China edition this gives '/user/blockUser' and 'toblock_uid', so the body
    // becomes `{ toblock_uid: blockuid }`.
    const [path, field] = requests[this.edition.name];
    const outcome = await this.backend.send(
      path,
      { [field]: blockuid },
      { cover: true, repeats: true, verdict: 'optional' },
    );
    const isDone = outcome.is === 'accepted';
    // Not awaited, so the caller can update the store while the message is still open.
    void this.dialogs.message(
      isDone ? { icon: 'success', title: done } : { icon: 'error', title: orUnsent(fault, outcome) },
    );
    return isDone;
  }
}
