/*
 * Shows one invitation: the facts of the session, and below them either two answer buttons or a
 * line that says how things stand. Whether the viewer is the coach decides the wording and rules
 * out the buttons. Both the buttons and the line are worked out from the invitation and
 * conversation.now(), so the card keeps no outcome of its own. An answer is handed to Coaching,
 * and the card reads differently once its invitation input has changed.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { oneAtATime } from '../../core/one-at-a-time';
import { sameId } from '../../core/session/session-store';
import { SessionFacts } from '../../shared/coaches/session-facts';
import { Coaching } from './coaching';
import { Conversation } from './conversation';
import { CoachInvitation } from './coach-invitation';

/** A coach's invitation to a session, with what both have said to it. */
@Component({
  selector: 'app-invitation-card',
  imports: [SessionFacts, TranslatePipe],
  template: `
    @let one = invitation();
    @let partner = conversation.partner()?.name;
    <p>
      @if (isCoach()) {
        {{ 'angel.invited' | translate }} <strong>{{ partner }}</strong>
        {{ 'angel.to a vocal coach session' | translate }}
      } @else {
        <strong>{{ partner }}</strong>
        {{ 'angel.is inviting you to her vocal coach session' | translate }}
      }
    </p>
    <app-session-facts [time]="one.time" [outlet]="one.msg" [price]="one.askingPrice" />
    @if (canAnswer()) {
      <div class="answers">
        <button type="button" class="quiet small" [disabled]="isBusy()" (click)="answer('rejected')">
          {{ 'angel.Reject' | translate }}
        </button>
        <button type="button" class="quiet small yes" [disabled]="isBusy()" (click)="answer('accepted')">
          {{ 'angel.Accept' | translate }}
        </button>
      </div>
    } @else {
      <p class="second">
        @let now = state();
        @switch (now) {
          @case ('expired') {
            {{ 'angel.Expired' | translate }}
          }
          @case ('pending') {
            {{ 'angel.Pending response from' | translate }} {{ partner }}
          }
          @case ('accepted') {
            @if (isCoach()) {
              {{ partner }} {{ 'angel.Accepted your invitation' | translate }}
            } @else {
              {{ 'angel.You have accepted the invitation' | translate }}
            }
          }
          @case ('rejected') {
            @if (isCoach()) {
              {{ partner }} {{ 'angel.Rejected your invitation' | translate }}
            } @else {
              {{ 'angel.You have rejected the invitation' | translate }}
            }
          }
          @case ('') {}
          @default never;
        }
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
      width: min(86%, 20rem);
      padding: 16px;
      border: 1px solid var(--line);
      border-radius: var(--corner-m);
      background: var(--card);
    }
    .answers {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 10px;
    }
    .yes {
      background: var(--spotlight);
      color: var(--on-spot);
    }
  `,
})
export class InvitationCard {
  private readonly coaching = inject(Coaching);
  protected readonly conversation = inject(Conversation);

  readonly invitation = input.required<CoachInvitation>();
  /**
   * Whoever sent the invitation is taken to be the coach, so the same invitation is worded
   * differently for its two readers.
   */
  protected readonly isCoach = computed(() => sameId(this.invitation().sender, this.conversation.me().uid));
  /** What the partner has answered. A coach's own word is there from the start. */
  protected readonly state = computed(() => {
    const { user_agreement, angel_agreement, time } = this.invitation();
    // An answer outranks the clock: an accepted invitation still reads 'accepted' after its
    // session has begun, not 'expired'. Without angel_agreement the result is '', for which the
    // template leaves the line empty.
    if (user_agreement) return angel_agreement ? user_agreement : '';
    // The very moment of the start counts as expired: with time 1000, a now of 1000 gives
    // 'expired', while 999 goes on to the next line.
    if (time <= this.conversation.now()) return 'expired';
    return angel_agreement ? 'pending' : '';
  });
  /**
   * Compares with > where state compares with <=, so the buttons go at the same moment as the
   * invitation expires. An invitee who can still answer sees the buttons instead of the line,
   * which leaves 'pending' for the coach to read.
   */
  protected readonly canAnswer = computed(() => {
    const { user_agreement, time } = this.invitation();
    return !this.isCoach() && !user_agreement && time > this.conversation.now();
  });
  /** An answer is on its way. */
  protected readonly isBusy = signal(false);

  protected readonly answer = oneAtATime(async (status: 'accepted' | 'rejected') => {
    // Set before the call goes out, because it disables both buttons: the guest cannot accept and
    // then reject while the first answer is under way.
    this.isBusy.set(true);
    await this.coaching.answer(this.invitation(), status);
    this.isBusy.set(false);
  });
}
