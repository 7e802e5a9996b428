import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, switchMap, tap } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend, answerOf } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { FriendshipTier } from '../../core/records/settings';
import { DataService } from '../../core/session/data.service';
import { showUnderWay } from '../../core/under-way';
import { UserLoader } from '../../core/user/user-loader';
import { haveMet, rememberMeeting } from '../../shared/rewards/friendship-history';
import { Reward } from '../../shared/rewards/reward-sheet';
import { injectRewardView } from '../../shared/rewards/reward-view';
import { WaitingChests } from '../../shared/rewards/waiting-chests';
import { ChatMessage } from '../chat-message';
import { Conversation } from './conversation';

const gone = 'swal.This friendship is expired or does not exist';
const had = 'swal.You have already redeemed your rewards for this friendship';
/** The two stand face to face: they are not kept waiting by a slow network. */
const patienceMs = 3_000;

const isChest = (one: ChatMessage, { friendship_id }: ChatMessage) =>
  one.type === 'friendship' && one.friendship_id === friendship_id;

/** The friendship chests of a conversation. The receiver shows a code, the gifter scans it, and both open the chest. */
@Injectable()
export class FriendshipChests {
  private readonly backend = inject(Backend);
  private readonly chests = inject(WaitingChests);
  private readonly conversation = inject(Conversation);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  private readonly showRewards = injectRewardView();
  private readonly user = inject(UserLoader);

  private readonly tiers = this.edition.store.friendshipchestInfo.signal;

  constructor() {
    if (this.edition.is('china')) this.followOpened(inject(ChinaSocketService));
  }

  tierOf({ friendship_tier = 0 }: ChatMessage): FriendshipTier | undefined {
    return this.tiers()[friendship_tier - 1];
  }

  isOver({ expiry = 0 }: ChatMessage): boolean {
    return expiry <= this.conversation.now();
  }

  /** The two have opened a chest today: the gifter need not scan again. China's gifters always do. */
  needsNoScan(): boolean {
    const me = this.conversation.me().uid;
    const partner = this.conversation.partner()?.uid;
    return (
      this.edition.is('international') && !!me && !!partner && haveMet(me, partner, this.conversation.now())
    );
  }

  /** The receiver shows the code until the gifter has scanned it. */
  readonly showCode = oneAtATime(async (message: ChatMessage) => {
    const load = () => import('./unlock-sheet').then((m) => m.UnlockSheet);
    const open = await this.findOpen(message);
    const rewards = open
      ? (open.receiver_reward ?? [])
      : await this.sheets.open(load, { message, tier: this.tierOf(message) });
    if (!rewards) return;
    const me = this.conversation.me().uid;
    const partner = this.conversation.partner()?.uid;
    if (this.edition.is('international') && me && partner) rememberMeeting(me, partner);
    await this.opened(message, { receiver_reward: rewards });
  });

  /** The gifter opens the chest at once, or goes to scan the code. */
  readonly redeem = oneAtATime(async (message: ChatMessage) => {
    if (!this.needsNoScan()) return void (await this.places.open('qrscan'));
    const { friendship_id } = message;
    const titles = this.data.SSOuserInfo.value.title ?? [];
    const outcome = await this.backend.send<{ data?: { gifter_present?: Reward[] } }>(
      '/user/redeemGifterFriendship',
      { friendship_id, multi_title: titles.length > 1 },
    );
    if (outcome.is === 'accepted') {
      const rewards = outcome.reply.data?.gifter_present ?? [];
      return this.opened(message, { gifter_reward: rewards });
    }
    const open = await this.findOpen(message);
    if (open) return this.opened(open);
    const text = outcome.is === 'lost' ? 'swal.Something Went Wrong' : outcome.reply.message || had;
    if (text === gone) this.change(message, { expiry: 0 });
    void this.dialogs.message({ icon: 'error', title: 'swal.Oops', text });
  });

  /** What a chest that is open has brought the guest. */
  async view(message: ChatMessage, wrapped = false): Promise<void> {
    const rewards = this.conversation.isOwn(message) ? message.gifter_reward : message.receiver_reward;
    await this.showRewards({ rewards: rewards ?? [], tier: this.tierOf(message), wrapped });
  }

  /** The chest as the conversation has it by now. */
  latest(message: ChatMessage): ChatMessage {
    const { entries } = this.conversation.timeline;
    return entries().find((entry) => isChest(entry.message, message))?.message ?? message;
  }

  /** Looks whether the chest is open already: the phone may not have heard of it. */
  private async findOpen(message: ChatMessage): Promise<ChatMessage | undefined> {
    const newest = answerOf(this.conversation.timeline.refresh(), patienceMs);
    await showUnderWay(newest.catch(() => undefined));
    const latest = this.latest(message);
    return latest.friendship_status === 'Redeemed' ? latest : undefined;
  }

  private async opened(message: ChatMessage, changes: Partial<ChatMessage> = {}): Promise<void> {
    const open = { ...changes, friendship_status: 'Redeemed' } as const;
    this.change(message, open);
    await this.view({ ...message, ...open }, true);
    if (this.edition.is('china')) return;
    this.user.getAllRewardList();
    this.data.updateEvent(Date.now());
  }

  private change(message: ChatMessage, changes: Partial<ChatMessage>): void {
    this.conversation.timeline.change((one) => isChest(one, message), changes);
  }

  /** The store's list of the chests that wait is a chest shorter then. */
  private followOpened(socket: ChinaSocketService): void {
    socket.newFrames
      .pipe(
        filter(({ action }) => action === 'openfriendship'),
        switchMap(() => this.chests.load()),
        tap(this.edition.store.updateFriendshiplist),
        takeUntilDestroyed(),
      )
      .subscribe();
  }
}
