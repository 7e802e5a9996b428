import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { CodeKind, VisitCode, canBeId, visitCode } from '../../core/scanned-code';
import { CodeRewards } from './code-rewards';
import { Coaching } from './coaching';
import { Games } from './games';
import { TableCodes } from './table-codes';

export type Reading = 'camera' | 'photo';

/** What a code leads to. Tells whether the camera is to read on. */
type Deed = (code: VisitCode, reading: Reading) => Promise<boolean>;

/** Does what a scanned code asks for. It outlives the scanner, which many codes lead away from. */
@Injectable({ providedIn: 'root' })
export class CodeDeeds {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly coaching = inject(Coaching);
  private readonly games = inject(Games);
  private readonly rewards = inject(CodeRewards);
  private readonly tables = inject(TableCodes);

  private readonly deeds: Record<CodeKind, Deed> = {
    claw_machine: (code) => this.openMachine(code),
    table: (code, reading) => this.tables.sit(code, reading),
    useruid: ({ fields }) => this.openGuest(String(fields['userid'])),
    friendship: (code, reading) => this.rewards.openChest(code, reading),
    promo: ({ fields }) => this.rewards.redeem(fields['promo_code']),
    angel: ({ fields }) => this.coaching.start(fields),
    luckydraw: async ({ fields }, reading) => {
      const isIn = await this.games.join('luckydraw', fields['key']);
      return !isIn && reading === 'camera';
    },
    taptitan: async ({ fields }) => {
      await this.games.join('taptitan', fields['key']);
      return false;
    },
  };

  /** `text` is missing where a photo shows no code. Resolves with whether the camera is to read on. */
  async act(text: string | undefined, reading: Reading): Promise<boolean> {
    if (!text) return this.refuse(false);
    const code = visitCode(text, this.edition.name);
    const isChina = this.edition.is('china');
    if (!isChina && canBeId(text)) {
      const whose = await this.look(text, reading);
      if (whose !== 'nobody') return false;
    }
    if (code.kind) return this.deeds[code.kind](code, reading);
    // A link of ours may be for a newer app, or for none.
    if (code.form === 'link') return false;
    return this.refuse(isChina || (reading === 'camera' && code.form === 'record'));
  }

  /** The camera still sees the code: it reads on once the guest has put the word away. */
  private async refuse(readsOn: boolean): Promise<boolean> {
    await this.dialogs.message({
      icon: 'error',
      title: 'login2.Invalid QR',
      text: 'login2.Please scan a valid QR',
    });
    return readsOn;
  }

  /** Opens the guest whose id it is. */
  private async look(userid: string, reading: Reading): Promise<'somebody' | 'nobody' | 'unknown'> {
    const from = reading === 'camera' ? '11' : '12';
    const asked = await this.backend.send<{ data?: object }>(
      '/api/getProfile',
      { from, userid },
      { cover: true, verdict: 'ignored' },
    );
    if (asked.is !== 'accepted') return this.tellFailure('unknown');
    if (!Object.keys(asked.reply.data ?? {}).length) return 'nobody';
    await this.places.openInstead('chat-profile', { uid: userid });
    return 'somebody';
  }

  private async openGuest(uid: string): Promise<boolean> {
    if (!canBeId(uid)) return this.refuse(true);
    const asked = await this.backend.send('/user/checkUserUid', { qruid: uid }, { cover: true });
    if (asked.is === 'lost') return this.tellFailure(false);
    if (asked.is === 'refused') return this.refuse(true);
    await this.places.open('chat-profile', { uid });
    return false;
  }

  private async openMachine({ fields }: VisitCode): Promise<boolean> {
    const { claw_id, location, country } = fields;
    const query = this.edition.is('china') ? { claw_id, location } : { claw_id, location, country };
    await this.places.openInstead('claw-machine', query);
    return false;
  }

  private tellFailure<T>(outcome: T): T {
    this.dialogs.toast({ message: 'swal.Something Went Wrong', color: 'danger' });
    return outcome;
  }
}
