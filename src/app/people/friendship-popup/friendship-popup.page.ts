/*
 * Shows the guest and the friend with their chest and offers two ways out, closing or going to the
 * chat. Both run through `close`, which tells the parent through `closed` and also dismisses an
 * ion-modal if one surrounds the component. That is how the same component serves in a sheet and
 * inside a page. Who the friend is follows from `fren` and `userid`.
 */
import { Component, ElementRef, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserInfo } from '../../core/records/user';
import { tierName } from '../../shared/rewards/chest';
import { Close } from '../../ui/close';
import { Picture } from '../../ui/picture';
import { Friendship, friendOf } from '../friendship';

/**
 * Two guests and the chest that is waiting for them. Closes with "chat" when the guest wants to go there: as a sheet of
 * its own, or for the page that shows it.
 */
@Component({
  selector: 'app-friendship-popup',
  imports: [Close, Picture, TranslatePipe],
  template: `
    <ui-close (closed)="close()" />
    <h1>{{ "friendship.LET'S MAKE FRIENDS" | translate }}</h1>
    <div class="pair">
      <ui-picture [src]="friend().picture" [name]="friend().name" />
      <ui-picture [src]="user().picture" [name]="user().name" />
      <img [src]="fren().chest?.chest" alt="" />
    </div>
    <p>
      {{ 'friendship.you and' | translate: { name: friend().name } }}
      <strong>{{ tierName(fren().chest?.name) | translate }}</strong>
    </p>
    <button type="button" class="spot" (click)="close('chat')">
      {{ 'friendship.Go to chat' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 24px;
      min-height: 100%;
      max-width: 560px;
      margin-inline: auto;
      padding: calc(8px + var(--ion-safe-area-top)) var(--side) calc(24px + var(--ion-safe-area-bottom));
      background: radial-gradient(
        circle at 50% 42%,
        color-mix(in srgb, var(--spot-from) 34%, transparent),
        transparent 62%
      );
      text-align: center;
    }
    ui-close {
      align-self: flex-end;
    }
    h1 {
      font-size: 1.75rem;
      text-wrap: balance;
    }
    .pair {
      --size: min(38vw, 160px);
      position: relative;
      display: flex;
      justify-content: center;
      margin-block: auto;
      padding-bottom: 60px;
    }
    .pair ui-picture {
      border: 4px solid var(--room);
    }
    .pair ui-picture + ui-picture {
      margin-left: -22px;
    }
    .pair img {
      position: absolute;
      bottom: 0;
      width: 120px;
      filter: drop-shadow(0 12px 24px #000);
    }
    p {
      margin-bottom: auto;
      font-size: 1.0625rem;
      color: var(--text-2);
      text-wrap: balance;
    }
    p:lang(zh) {
      word-break: keep-all;
    }
    strong {
      color: var(--text);
    }
  `,
})
export class FriendshipPopupPage {
  /**
   * The element of this component, from which `close` looks upwards for a modal.
   */
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  /**
   * The guest's own record, of which the template reads picture and name.
   */
  readonly user = input.required<UserInfo>();
  /**
   * May be empty: FriendshipTriggerPage passes '' while the uid is unknown, and the friend is then
   * the gifter.
   */
  readonly userid = input.required<string>();
  readonly fren = input.required<Friendship>();
  /**
   * 'chat' asks for the chat and undefined is a plain close, so a listener can tell them apart by
   * whether there is a value.
   */
  readonly closed = output<'chat' | undefined>();
  /**
   * Made a member so that the template can call it; what it returns still goes through
   * `translate`, so it serves as a translation key.
   */
  protected readonly tierName = tierName;
  protected readonly friend = computed(() => friendOf(this.fren(), this.userid()));

  /**
   * The event goes out before the modal is dismissed. Inside a page `closest` finds no modal and
   * returns null, so `?.` skips the dismissal and the event alone remains. In a sheet the result
   * is also the data of the dismissal, where whoever opened the modal can read it. `void` marks
   * that nobody waits for the end of it.
   */
  close(result?: 'chat'): void {
    this.closed.emit(result);
    void this.host.closest('ion-modal')?.dismiss(result);
  }
}
