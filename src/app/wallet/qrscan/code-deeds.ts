/*
 * Turns a scanned text into one action. `act` parses the text, in the international edition first
 * asks the backend whether it is a guest's id, and otherwise picks a handler from `deeds` by the
 * kind of the code. Guests and machines are dealt with here; tables, rewards, games and sessions
 * go to their own services. The source travels along because some handlers treat a photo
 * differently from the camera.
 */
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

/** What a code leads to. */
type Deed = (code: VisitCode, source: CodeSource) => Promise<unknown>;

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

  /**
   * The `Record` type makes the compiler ask for a handler as soon as `CodeKind` gains a member,
   * so `act` can index it without a fallback.
   */
  private readonly deeds: Record<CodeKind, Deed> = {
    claw_machine: (code) => this.openMachine(code),
    table: (code, source) => this.tables.sit(code, source),
    useruid: ({ fields }) => this.openGuest(String(fields['userid'])),
    friendship: (code, source) => this.rewards.openChest(code, source),
    promo: ({ fields }) => this.rewards.redeem(fields['promo_code']),
    angel: ({ fields }) => this.sessions.start(fields),
    luckydraw: ({ fields }) => this.games.join('luckydraw', fields['key']),
    taptitan: ({ fields }) => this.games.join('taptitan', fields['key']),
  };

  /** `text` is missing where a photo shows no code. */
  async act(text: string | undefined, source: CodeSource): Promise<void> {
    // Covers a photo without a code as well as an empty text, before anything is parsed or sent.
    if (!text) return this.refuse();
    const code = visitCode(text, this.edition.name);
    // A plain id need not have a kind, so this question comes before the choice by kind. `canBeId`
    // keeps texts that cannot be ids from being sent to the backend.
    if (this.edition.is('international') && canBeId(text)) {
      const whose = await this.look(text, source);
      // 'somebody' has already led to a profile and 'unknown' has already shown a toast. Going on
      // after either would give the guest a second answer to the same code.
      if (whose !== 'nobody') return;
    }
    if (code.kind) await this.deeds[code.kind](code, source);
    // A link of ours may be for a newer app, or for none.
    else if (code.form !== 'link') await this.refuse();
  }

  private async refuse(): Promise<void> {
    await this.dialogs.message({
      icon: 'error',
      title: 'login2.Invalid QR',
      text: 'login2.Please scan a valid QR',
    });
  }

  /** Opens the guest whose id it is. */
  private async look(userid: string, source: CodeSource): Promise<'somebody' | 'nobody' | 'unknown'> {
    const from = source === 'camera' ? '11' : '12';
    const asked = await this.backend.send<{ data?: object }>(
      '/api/getProfile',
      { from, userid },
      { cover: true, verdict: 'ignored' },
    );
    // Refused and lost count alike as 'unknown': 'nobody' needs an accepted reply, because it lets
    // `act` go on and perhaps refuse the code.
    if (asked.is !== 'accepted') {
      this.tellFailure();
      return 'unknown';
    }
    // `{}` and a missing `data` both have no keys and mean nobody; `{ uid: 'my-02' }` has one and
    // means somebody.
    if (!Object.keys(asked.reply.data ?? {}).length) return 'nobody';
    this.onceHere(() => this.places.openInstead('chat-profile', { uid: userid }));
    return 'somebody';
  }

  private async openGuest(uid: string): Promise<void> {
    // This id comes out of a field of the code and has not passed the check in `act`, which looks
    // at the whole text.
    if (!canBeId(uid)) return this.refuse();
    const asked = await this.backend.send('/user/checkUserUid', { qruid: uid }, { cover: true });
    // No answer says nothing about the code, so it gets the general toast; a refusal gets the
    // message about an invalid code.
    if (asked.is === 'lost') return this.tellFailure();
    if (asked.is === 'refused') return this.refuse();
    await this.places.open('chat-profile', { uid });
  }

  private async openMachine({ fields }: VisitCode): Promise<void> {
    const { claw_id, location, country } = fields;
    const query = this.edition.is('china') ? { claw_id, location } : { claw_id, location, country };
    await this.places.openInstead('claw-machine', query);
  }

  private tellFailure(): void {
    this.dialogs.toast({ message: 'swal.Something Went Wrong', color: 'danger' });
  }
}
