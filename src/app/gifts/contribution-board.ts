import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../core/navigation/places';
import { injectClose } from '../core/overlays/sheets';
import { Picture } from '../ui/picture';
import { Supporter, placeOf } from './supporter';

/** Who has given how much for the song on stage. */
@Component({
  selector: 'app-contribution-board',
  imports: [DecimalPipe, IonContent, Picture, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'gifts2.contribution' | translate }}</h2>
      <button type="button" class="link" (click)="close()">{{ 'home2.Done' | translate }}</button>
    </header>
    <ion-content>
      <ol>
        @for (supporter of supporters(); track supporter.uid) {
          <li>
            <b class="figures" [class]="'place-' + ($index + 1)">{{ $index + 1 }}</b>
            <button type="button" [attr.aria-label]="supporter.name" (click)="visit(supporter.uid)">
              <ui-picture [src]="supporter.picture" [name]="supporter.name" />
            </button>
            <strong>{{ supporter.name }}</strong>
            @if (sums()) {
              <span class="figures second">{{ supporter.total | number: '1.0-0' }}</span>
            }
          </li>
        }
      </ol>
    </ion-content>
    @if (own(); as own) {
      <footer>
        <b class="figures">#{{ own.rank }}</b>
        <ui-picture [src]="own.picture" [name]="own.name" />
        <strong>{{ own.name }}</strong>
      </footer>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      --ion-background-color: var(--card);
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: 16px var(--side) 4px;
    }
    h2 {
      font-size: 1.25rem;
    }
    ol {
      margin: 0;
      padding: 0 var(--side) 20px;
      list-style: none;
    }
    li,
    footer {
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: 68px;
    }
    li + li {
      border-top: 1px solid var(--line);
    }
    b {
      display: grid;
      place-items: center;
      min-width: 32px;
      height: 32px;
      border-radius: 50%;
      font-family: var(--heading);
      color: var(--text-2);
    }
    .place-1,
    .place-2,
    .place-3 {
      color: #2a1703;
      background: linear-gradient(140deg, #fff0b0, #f2a51f);
    }
    .place-2 {
      background: linear-gradient(140deg, #fff, #a9a3bd);
    }
    .place-3 {
      background: linear-gradient(140deg, #ffd0a8, #c4713a);
    }
    strong {
      flex: 1;
      min-width: 0;
      overflow: hidden;
      white-space: nowrap;
      text-overflow: ellipsis;
    }
    footer {
      padding: 0 var(--side) var(--ion-safe-area-bottom);
      background: var(--raised);
    }
    footer b {
      color: var(--accent);
    }
  `,
})
export class ContributionBoard {
  private readonly places = inject(Places);
  readonly close = injectClose();

  readonly supporters = input<Supporter[]>([]);
  readonly uid = input('');
  /** The outlet lets everybody see them. */
  readonly sums = input(false);
  protected readonly own = computed(() => placeOf(this.uid(), this.supporters()));

  protected async visit(uid: string): Promise<void> {
    await this.close();
    await this.places.open('chat-profile', { uid });
  }
}
