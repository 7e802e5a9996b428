/*
 * Draws a box that shows the duet partner with a button to remove them, or else an invitation to
 * pick someone. It keeps no choice of its own: the parent passes the partner in and hears of taps
 * through the two outputs. A tap therefore changes nothing here until the parent hands back a new
 * value.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, personAdd } from 'ionicons/icons';
import { OnlineUserEntry } from '../../core/records/people';
import { Picture } from '../../ui/picture';

/** Who sings along, or the way to choose someone. */
@Component({
  selector: 'app-partner-box',
  imports: [IonIcon, Picture, TranslatePipe],
  template: `
    <h2>{{ 'song-queue2.Duet With' | translate }}</h2>
    <div class="box" [class.missing]="missing()">
      <button type="button" class="who" [disabled]="disabled()" (click)="choose.emit()">
        @if (partner(); as partner) {
          <ui-picture [src]="partner.picture" [name]="partner.name" />
          <strong class="one-line">{{ partner.name }}</strong>
        } @else {
          <span class="add"><ion-icon name="person-add" aria-hidden="true" /></span>
          <strong class="one-line">{{ 'song-queue2.Select User' | translate }}</strong>
        }
      </button>
      @if (partner()) {
        <button
          type="button"
          class="round"
          [disabled]="disabled()"
          [attr.aria-label]="'song-queue.Cancel' | translate"
          (click)="clear.emit()"
        >
          <ion-icon name="close" aria-hidden="true" />
        </button>
      }
    </div>
    @if (missing()) {
      <p role="alert">* {{ 'song-queue2.Select someone to join you for Duet!' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .box {
      display: flex;
      align-items: center;
      margin-top: 10px;
      padding-right: 6px;
      border: 1px solid var(--line);
      border-radius: var(--corner-m);
      background: var(--card);
    }
    .missing {
      border-color: var(--wrong);
    }
    .who {
      display: flex;
      flex: 1;
      align-items: center;
      gap: 12px;
      min-width: 0;
      min-height: 64px;
      padding: 8px 12px;
      text-align: start;
    }
    .add {
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: 50%;
      background: var(--raised);
      font-size: 1.25rem;
      color: var(--accent);
    }
    .round {
      color: var(--text-2);
    }
    p {
      margin-top: 8px;
      font-size: var(--size-small);
      color: var(--wrong);
    }
  `,
})
export class PartnerBox {
  /**
   * Undefined stands for nobody chosen: the box then shows the add icon and leaves out the button
   * that clears.
   */
  readonly partner = input<OnlineUserEntry>();
  /**
   * Colours the border and adds the alert line below the box. The template does not weigh it
   * against the partner, so the parent has to take it back once someone is chosen.
   */
  readonly missing = input(false);
  readonly disabled = input(false);
  /**
   * Comes from the wide button in both states, so a tap on a partner already shown can lead to
   * another choice.
   */
  readonly choose = output();
  readonly clear = output();

  constructor() {
    // The template asks for these icons by name, and personAdd is found there as person-add.
    addIcons({ close, personAdd });
  }
}
