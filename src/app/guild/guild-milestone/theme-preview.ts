/*
 * Plays the film whose address the opener passes in, and shares it by giving that same address to
 * CopiedText.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CopiedText } from '../../core/overlays/copied-text';
import { injectClose } from '../../core/overlays/sheets';
import { SheetHead } from '../../ui/sheet-head';

/** The film of a theme that has been made for the guild. */
@Component({
  selector: 'app-theme-preview',
  imports: [SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'guild.Personalized theme' | translate" (closed)="close()" />
      <video controls playsinline [src]="url()"></video>
      <button type="button" class="spot" (click)="share()">{{ 'guild.Share' | translate }}</button>
    </div>
  `,
  styles: `
    video {
      width: 100%;
      max-height: 56vh;
      border-radius: var(--corner-m);
      background: #000;
    }
  `,
})
export class ThemePreview {
  private readonly copied = inject(CopiedText);
  readonly close = injectClose();
  /**
   * Has a default and is not required, so the player and share() get a string even when no address
   * was passed.
   */
  readonly url = input('');

  /**
   * Does not wait for the copying, so the tap is over at once.
   */
  protected share(): void {
    void this.copied.copy(this.url());
  }
}
