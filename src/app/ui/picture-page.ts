/*
 * Lays out a header, a scrolling body with the picture on top, and a footer that hides itself when
 * nothing is projected into it. Each scroll event of the content goes into `scrolled`, which is
 * handed to the header.
 */
import { Component, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { PageHeader } from './page-header';

/**
 * A page about one thing: its picture fills the top, and the head turns dark as that scrolls away. A projected
 * button with `foot` stays at its foot.
 */
@Component({
  selector: 'ui-picture-page',
  imports: [IonContent, IonFooter, PageHeader],
  template: `
    <ui-page-header [scrolled]="scrolled()" (back)="back.emit()"
      ><ng-content select="[action]"
    /></ui-page-header>
    <ion-content [scrollEvents]="true" (ionScroll)="scrolled.set($any($event).detail.scrollTop)">
      @if (picture(); as picture) {
        <img [src]="picture" alt="" />
      } @else {
        <div class="room"></div>
      }
      <div class="column"><ng-content /></div>
    </ion-content>
    <ion-footer class="ion-no-border"><ng-content select="[foot]" /></ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }
    img {
      display: block;
      width: 100%;
      height: var(--picture-height, 370px);
      object-fit: cover;
      background: var(--card);
      mask-image: linear-gradient(#000 80%, transparent);
    }
    .room {
      height: calc(60px + var(--ion-safe-area-top));
    }
    .column {
      min-height: 0;
    }
    ion-footer {
      display: flex;
      justify-content: center;
      padding: 12px var(--side) calc(16px + var(--ion-safe-area-bottom));
      background: var(--room);
    }
    ion-footer:empty {
      display: none;
    }
    ::ng-deep [foot] {
      flex: 1;
      max-width: 520px;
    }
  `,
})
export class PicturePage {
  /**
   * Without an address an empty block takes its place, 60px and the safe area high, so that the
   * column does not begin under the header.
   */
  readonly picture = input<string | null>();
  /**
   * Passes on the header's own event; where it leads is up to the parent.
   */
  readonly back = output();
  /**
   * Pixels from the top. It moves only because `scrollEvents` is switched on in the template:
   * `ion-content` sends no scroll events otherwise.
   */
  protected readonly scrolled = signal(0);
}
