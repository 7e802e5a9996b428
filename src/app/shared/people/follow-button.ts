import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Followed } from './follow-entry';
import { FollowRequests, Follows } from './follows';

/** Follows somebody in a list, or no longer. */
@Component({
  selector: 'app-follow-button',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="quiet small"
      [class.done]="isFollowed()"
      [disabled]="isAsked()"
      [attr.aria-busy]="isAsked() && waits()"
      (click)="toggle()"
    >
      {{ (isFollowed() ? 'chat-profile.Followed' : 'chat-profile.Follow') | translate }}
    </button>
  `,
  styles: `
    .done {
      background: none;
      box-shadow: inset 0 0 0 1px var(--line);
      color: var(--text-2);
    }
  `,
})
export class FollowButton {
  private readonly follows = inject(Follows);

  readonly person = input.required<Followed>();
  /** Shows a follow only when the backend has taken it. */
  readonly waits = input(false);
  /** Where the page asks in a way of its own. */
  readonly requests = input<FollowRequests>();

  protected readonly isAsked = signal(false);
  protected readonly isFollowed = computed(() => this.follows.includes(this.person().uid));

  protected async toggle(): Promise<void> {
    this.isAsked.set(true);
    await this.follows.toggle(this.person(), { waits: this.waits(), requests: this.requests() });
    this.isAsked.set(false);
  }
}
