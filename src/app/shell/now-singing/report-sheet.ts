import { Component, computed, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronBack } from 'ionicons/icons';

const others = 'Others';
const reasons = [
  'Wrong Lyrics',
  'Wrong Title / Artist',
  'Lagging / Stuttering MV',
  'Small MV font size',
  'Song with Accompaniment',
  others,
];

/** Asks what is wrong with a song's file. Closes with the reason, or with nothing. */
@Component({
  selector: 'app-report-sheet',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './report-sheet.html',
  styleUrl: './report-sheet.css',
})
class ReportSheet {
  private readonly sheets = inject(ModalController);

  protected readonly reasons = reasons;
  protected readonly selected = signal('');
  protected readonly desc = signal('');
  protected readonly needsWords = computed(() => this.selected() === others);
  protected readonly isComplete = computed(
    () => !!this.selected() && (!this.needsWords() || !!this.desc().trim()),
  );

  constructor() {
    addIcons({ chevronBack });
  }

  protected selectReason(reason: string): void {
    this.selected.set(reason);
  }

  protected cancel(): void {
    void this.sheets.dismiss();
  }

  protected confirm(): void {
    void this.sheets.dismiss(this.selected());
  }
}

/** The reason; undefined when the guest closed the sheet instead. */
export async function askReason(sheets: ModalController): Promise<string | undefined> {
  const sheet = await sheets.create({ component: ReportSheet, cssClass: 'bottom-sheet' });
  await sheet.present();
  return (await sheet.onDidDismiss<string>()).data;
}
