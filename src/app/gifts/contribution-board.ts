/*
 * Shows a ranked list of supporters in a sheet, with the guest's own place in a footer. It loads
 * nothing itself: the list, the guest's uid and whether sums may be seen come in as inputs from
 * whoever opens the sheet. The place in a row is its position in the list, so the list must arrive
 * in ranking order. Tapping a row closes the sheet and leads to that supporter's profile.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../core/navigation/places';
import { injectClose } from '../core/overlays/sheets';
import { Picture } from '../ui/picture';
import { RankedRow } from '../ui/ranked-row';
import { SheetHead } from '../ui/sheet-head';
import { Supporter, placeAmong } from './supporter';

/** Who has given how much for the song on stage. */
@Component({
  selector: 'app-contribution-board',
  imports: [DecimalPipe, IonContent, Picture, RankedRow, SheetHead, TranslatePipe],
  template: `
    <ui-sheet-head [heading]="'gifts2.contribution' | translate" (closed)="close()" />
    <ion-content>
      <ol>
        @for (supporter of supporters(); track supporter.uid) {
          <li>
            <button type="button" (click)="visit(supporter.uid)">
              <ui-ranked-row [place]="$index + 1" [name]="supporter.name" [picture]="supporter.picture">
                @if (sums()) {
                  {{ supporter.total | number: '1.0-0' }}
                }
              </ui-ranked-row>
            </button>
          </li>
        }
      </ol>
    </ion-content>
    @if (own(); as own) {
      <footer>
        <b class="figures">#{{ own.rank }}</b>
        <ui-picture [src]="own.picture" [name]="own.name" />
        <strong class="one-line">{{ own.name }}</strong>
      </footer>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      --ion-background-color: var(--card);
    }
    ui-sheet-head {
      padding: 20px var(--side) 4px;
    }
    ol {
      padding: 0 var(--side) 20px;
    }
    li button {
      display: block;
      width: 100%;
    }
    li + li {
      border-top: 1px solid var(--line);
    }
    footer {
      display: flex;
      align-items: center;
      gap: 14px;
      padding: 12px var(--side) calc(12px + var(--ion-safe-area-bottom));
      background: var(--raised);
    }
    strong {
      flex: 1;
    }
    footer b {
      min-width: 32px;
      font-family: var(--heading);
      color: var(--accent);
    }
  `,
})
export class ContributionBoard {
  private readonly places = inject(Places);
  readonly close = injectClose();

  readonly supporters = input<Supporter[]>([]);
  /**
   * Empty stands for a guest without a uid, as the opener has no other way to say so in a string.
   */
  readonly uid = input('');
  /** The outlet lets everybody see them. */
  readonly sums = input(false);
  /**
   * Follows both inputs. When it yields nothing, the template leaves the footer out.
   */
  protected readonly own = computed(() => placeAmong(this.uid(), this.supporters()));

  protected async visit(uid: string): Promise<void> {
    // Closing is awaited first, so the profile is opened after the sheet is done and not while it
    // still lies over the page.
    await this.close();
    await this.places.open('chat-profile', { uid });
  }
}
