import { Component, computed, input } from '@angular/core';
import { injectClose } from '../../core/overlays/sheets';
import { UserInfo } from '../../core/records/user';
import { Friendship, FriendshipPair, friendOf } from '../friendship-pair';

/** The news of a new friendship as a sheet over any page. Closes with "chat" when the guest wants to go there. */
@Component({
  selector: 'app-friendship-popup',
  imports: [FriendshipPair],
  template: `
    <app-friendship-pair
      [chest]="fren().chest"
      [friend]="friend()"
      [own]="user().picture"
      (chat)="close('chat')"
      (closed)="close()"
    />
  `,
})
export class FriendshipPopupPage {
  readonly user = input.required<UserInfo>();
  readonly userid = input.required<string>();
  readonly fren = input.required<Friendship>();
  readonly close = injectClose<'chat'>();
  protected readonly friend = computed(() => friendOf(this.fren(), this.userid()));
}
