/*
 * Asks a guest with a known uid for a gender when the user record holds none. An effect waits for
 * the uid, then ends itself and decides just once whether to open the sheet. The sheet keeps the
 * pick in a signal, sends it to the backend and copies it into the store's user only once it is
 * accepted. Any other answer leaves the sheet open with the pick intact, so the guest can try
 * again.
 */
import { Component, effect, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { Sheets, injectClose } from '../core/overlays/sheets';
import { translatedChoices } from '../core/texts/translated-choices';
import { Guest } from '../core/user/guest';
import { Segment } from '../ui/segment';
import { SheetHead } from '../ui/sheet-head';

/**
 * Each word is at once the value sent, the value stored on the user and the end of a translation
 * key: 'Male' is labelled by 'explore-people2.Male'.
 */
const genders = ['Female', 'Male', 'Others'];

/** Asks those who want to meet people for their gender. */
@Component({
  selector: 'app-gender-sheet',
  imports: [Segment, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'explore-people2.your gender' | translate" (closed)="close()">
        <p class="second">{{ 'explore-people2.make sure' | translate }}</p>
      </ui-sheet-head>
      <ui-segment
        [label]="'explore-people2.your gender' | translate"
        [choices]="choices()"
        [(value)]="gender"
      />
      <button type="button" class="spot" [disabled]="!gender()" (click)="confirmGender()">
        {{ 'explore-people2.Confirm' | translate }}
      </button>
    </div>
  `,
})
class GenderSheet {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  readonly close = injectClose();

  protected readonly choices = translatedChoices(
    genders.map((gender) => [gender, `explore-people2.${gender}`]),
  );
  protected readonly gender = signal('');

  protected readonly confirmGender = oneAtATime(async () => {
    const gender = this.gender();
    const { is } = await this.backend.send('/user/updateGender', { gender }, { cover: true, repeats: true });
    if (is !== 'accepted') {
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
      return;
    }
    this.edition.store.changeUser({ gender });
    await this.close();
    this.dialogs.done('swal.Profile updated');
  });
}

/** Asks whoever has not said yet, as soon as it is known who that is. */
export function askForGender(): void {
  // These need an injection context, as does the effect, so askForGender has to be called from a
  // constructor or the like.
  const sheets = inject(Sheets);
  const { user } = inject(Guest);
  const isAsked = effect(() => {
    const { uid, gender } = user();
    // Returns without ending the effect, which therefore runs again when the user changes.
    if (!uid) return;
    // What is read from here on would hold the page for good.
    isAsked.destroy();
    if (!gender) void sheets.open(async () => GenderSheet);
  });
}
