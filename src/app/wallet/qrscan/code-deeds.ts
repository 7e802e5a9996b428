import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { Dialogs } from '../../core/overlays/dialogs';
import { CodeKind, VisitCode, canBeId, visitCode } from '../../core/scanned-code';
import { CodeRewards } from './code-rewards';
import { SessionCodes } from './session-codes';
import { Games } from './games';
import { TableCodes } from './table-codes';

export type CodeSource = 'camera' | 'photo';

/** What a code leads to. Tells whether the camera is to read on. */
type Deed = (code: VisitCode, source: CodeSource) => Promise<boolean>;

/** Does what a scanned code asks for. The scanner provides it. */
@Injectable()
export class CodeDeeds {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly onceHere = injectOnceHere();
  private readonly places = inject(Places);
  private readonly sessions = inject(SessionCodes);
  private readonly games = inject(Games);
  private readonly rewards = inject(CodeRewards);
  private readonly tables = inject(TableCodes);

  private readonly deeds: Record<CodeKind, Deed> = {
    claw_machine: (code) => this.openMachine(code),
    table: (code, source) => this.tables.sit(code, source),
    useruid: ({ fields }) => this.openGuest(String(fields['userid'])),
    friendship: (code, source) => this.rewards.openChest(code, source),
    promo: ({ fields }) => this.rewards.redeem(fields['promo_code']),
    angel: ({ fields }) => this.sessions.start(fields),
    luckydraw: async ({ fields }, source) => {
      const isIn = await this.games.join('luckydraw', fields['key']);
      return !isIn && source === 'camera';
    },
    taptitan: async ({ fields }) => {
      await this.games.join('taptitan', fields['key']);
      return false;
    },
  };

  /** `text` is missing where a photo shows no code. Resolves with whether the camera is to read on. */
  async act(text: string | undefined, source: CodeSource): Promise<boolean> {
    if (!text) return this.refuse(false);
    const code = visitCode(text, this.edition.name);
    const isChina = this.edition.is('china');
    if (!isChina && canBeId(text)) {
      const whose = await this.look(text, source);
      if (whose !== 'nobody') return false;
    }
    if (code.kind) return this.deeds[code.kind](code, source);
    // A link of ours may be for a newer app, or for none.
    if (code.form === 'link') return false;
    return this.refuse(isChina || (source === 'camera' && code.form === 'record'));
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
  private async look(userid: string, source: CodeSource): Promise<'somebody' | 'nobody' | 'unknown'> {
    const from = source === 'camera' ? '11' : '12';
    const asked = await this.backend.send<{ data?: object }>(
      '/api/getProfile',
      { from, userid },
      { cover: true, verdict: 'ignored' },
    );
    if (asked.is !== 'accepted') return this.tellFailure('unknown');
    if (!Object.keys(asked.reply.data ?? {}).length) return 'nobody';
    this.onceHere(() => this.places.openInstead('chat-profile', { uid: userid }));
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
