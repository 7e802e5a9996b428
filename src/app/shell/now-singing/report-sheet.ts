import { Component, computed, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { SheetHead } from '../../ui/sheet-head';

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
  imports: [SheetHead, TranslatePipe],
  templateUrl: './report-sheet.html',
  styleUrl: './report-sheet.css',
})
export class ReportSheet {
  readonly close = injectClose<string>();

  protected readonly reasons = reasons;
  protected readonly selected = signal('');
  protected readonly desc = signal('');
  protected readonly needsWords = computed(() => this.selected() === others);
  protected readonly isComplete = computed(
    () => !!this.selected() && (!this.needsWords() || !!this.desc().trim()),
  );

  protected selectReason(reason: string): void {
    this.selected.set(reason);
  }
}
