/*
 * Holds the state of a short form: the reasons on offer, the chosen one and the guest's own words.
 * Whether it is complete follows from the last two.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { songReasons } from '../../shared/outlet/song-reasons';
import { ChipField } from '../../ui/chip-field';
import { SheetHead } from '../../ui/sheet-head';

/** Asks what is wrong with a song's file. Closes with the reason, or with nothing. */
@Component({
  selector: 'app-report-sheet',
  imports: [ChipField, SheetHead, TranslatePipe],
  templateUrl: './report-sheet.html',
})
export class ReportSheet {
  readonly close = injectClose<string>();
  private readonly translate = inject(TranslateService);

  /**
   * Translated once, when the sheet is made. The value stays the untranslated reason, which the
   * test for 'Others' relies on.
   */
  protected readonly reasons = songReasons.map((value) => {
    return { value, label: String(this.translate.instant(`tabs.${value}`)) };
  });
  protected readonly selected = signal('');
  protected readonly desc = signal('');
  protected readonly needsWords = computed(() => this.selected() === 'Others');
  /**
   * 'Others' with only spaces is not complete; a different reason is, even without words.
   */
  protected readonly isComplete = computed(
    () => !!this.selected() && (!this.needsWords() || !!this.desc().trim()),
  );
}
