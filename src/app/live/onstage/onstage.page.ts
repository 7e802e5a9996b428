/*
 * Asks the singer who has been called to confirm or to give up the turn. Both buttons first
 * compare the entry on stage with the signed-in guest, since the queue may have moved on while the
 * page was open. Confirming goes through `StageRequests`, giving up abroad removes the song from
 * the outlet's list in the realtime database. Abroad an effect also closes the page by itself as
 * soon as the turn is no longer this guest's.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mic } from 'ionicons/icons';
import { map } from 'rxjs';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { Here } from '../../core/session/here';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { StageRequests, stageRequests } from '../../shared/outlet/stage-requests';
import { StageLight } from '../../ui/stage-light';

/** Tells a singer that it is their turn, to be confirmed or given up. */
@Component({
  selector: 'app-onstage',
  imports: [IonIcon, StageLight, TranslatePipe],
  providers: [stageRequests],
  template: `
    <ui-stage-light />
    <div class="column">
      <h1>{{ "onstage.It's your turn" | translate }}</h1>
      <ion-icon name="mic" aria-hidden="true" />
      <p>{{ 'onstage.Click confirm and start singing' | translate }}</p>
      <div class="ways">
        <button type="button" class="quiet" (click)="giveup()">{{ 'onstage.CANCEL' | translate }}</button>
        <button type="button" class="spot" (click)="startSinging()">
          {{ 'onstage.CONFIRM' | translate }}
        </button>
      </div>
      <p class="second small-text">
        {{ 'onstage.Kindly put back the microphone after singing' | translate }}
      </p>
    </div>
  `,
  styles: `
    .column {
      position: relative;
      justify-content: center;
      text-align: center;
    }
    ion-icon {
      align-self: center;
      font-size: 6rem;
      color: var(--accent);
      filter: drop-shadow(0 0 30px var(--spot-from));
    }
    .ways {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 12px;
    }
  `,
})
export class OnstagePage {
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly close = injectClose(this.edition.tab('home'));
  private readonly isChina = this.edition.is('china');
  private readonly requests = inject(StageRequests);

  private readonly uid = computed(() => this.edition.user.signal().uid);
  /** Undefined until the queue is known. */
  private readonly stage = toSignal(inject(OutletQueue).onStage.pipe(map((entry) => ({ entry }))));
  /**
   * Only the first performer counts: with performers a and b, it is a's turn and not b's. The uid
   * must be filled, or a guest not yet known could match an entry without performers, undefined
   * being equal to undefined. Abroad an entry with the card `group` is nobody's own.
   */
  private readonly isMine = computed(() => {
    const { performers = [], card } = this.stage()?.entry ?? {};
    return (this.isChina || card !== 'group') && !!this.uid() && performers[0]?.uid === this.uid();
  });
  /**
   * Set once the start was accepted, so that pressing again sends no second request.
   */
  private readonly scannedAlready = signal(false);

  constructor() {
    addIcons({ mic });
    // Internationally it goes when somebody else is called.
    effect(() => {
      // It waits for both the queue and the uid, because until then `isMine` is false for
      // everybody and the page would close at once. The wrapped entry is an object even when the
      // stage is empty, so an empty stage closes the page as well.
      if (!this.isChina && this.stage() && this.uid() && !this.isMine()) void this.close();
    });
  }

  protected async startSinging(): Promise<void> {
    if (this.scannedAlready() || !this.stage()?.entry) return;
    // The turn may have passed between the call and the tap.
    if (!this.isMine()) return this.tellOthers();
    const answer = await this.requests.start(false);
    if (answer === 'accepted') this.scannedAlready.set(true);
    else if (this.isChina) void this.dialogs.message({ icon: 'error', text: 'swal.Something Went Wrong' });
  }

  protected async giveup(): Promise<void> {
    const entry = this.stage()?.entry;
    // With nothing on stage there is nothing to give up, and the page just goes.
    if (!entry) return this.close();
    if (!this.isMine()) return this.tellOthers();
    if (!this.isChina) {
      // Not awaited, and a failure is swallowed: the page closes whether or not the entry could be
      // removed.
      this.database.remove(this.here.ofOutlet('SongList', entry.key)).catch(() => undefined);
    }
    await this.close();
  }

  private tellOthers(): Promise<void> {
    // The next call may be for this guest again, and must then be able to be confirmed.
    this.scannedAlready.set(false);
    return this.dialogs.message({ icon: 'error', text: 'swal.You are not the one' });
  }
}
