/*
 * Keeps the guests who joined with the guest's code, along with the missions each of them has to
 * fulfil, and claims the rewards. The list is loaded as a whole, but missions come one referee at
 * a time through viewTask, which files them by uid. Both a claim and the opening of a referee go
 * through viewTask, so answers can overlap, and a count per referee decides which one is kept.
 */
import { Injectable, inject, signal } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, reasonOf } from '../../core/http/backend';
import { LoadingState, loading } from '../../core/http/loading';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { ReferralMission } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { Guest } from '../../core/user/guest';
import { Reward } from '../../shared/rewards/reward-sheet';
import { injectRewardView } from '../../shared/rewards/reward-view';

/**
 * The two totals are worked out in load() from taskstatus and replace whatever the backend may
 * have sent under these names.
 */
export interface Referee {
  uid: string;
  name: string;
  picture?: string;
  taskstatus?: { status?: string; refereestatus?: string }[];
  totalTask: number;
  totalCompleted: number;
}

/** Who has joined with the guest's code, and what that brings. The page provides it. */
@Injectable()
export class Referees {
  private readonly backend = inject(Backend);
  private readonly isChina = inject(Edition).is('china');
  private readonly dialogs = inject(Dialogs);
  private readonly showRewards = injectRewardView();
  private readonly base = this.isChina ? '/user' : '/api';

  /**
   * Tied to the uid of the guest, so that the list belongs to whoever is signed in.
   */
  readonly list = loading(() => this.load(), inject(Guest).uid);
  /** By the uid of the referee. */
  readonly missions = signal<Record<string, ReferralMission[]>>({});
  /**
   * How many questions were put per referee. No view reads it, so it needn't be a signal.
   */
  private readonly asked: Record<string, number> = {};
  /** Whose missions did not come. */
  private readonly missing = signal<Record<string, boolean>>({});

  readonly claim = oneAtATime(async (referee: string, { no }: ReferralMission) => {
    const path = `${this.base}/RefereeRedeemReferralReward`;
    const claimed = await this.backend.send<ApiReply<Reward[]>>(path, { no }, { verdict: 'optional' });
    // A lost answer may have been a yes: the mission tells by itself.
    void this.viewTask(referee);
    // Asked again whatever the outcome, as a claim changes how many tasks count as completed.
    this.list.again();
    if (claimed.is !== 'accepted') return this.dialogs.toast({ message: reasonOf(claimed) });
    const rewards = claimed.reply.data ?? [];
    // An accepted claim may bring no rewards to show, and the China edition doesn't open the
    // reward view at all.
    if (!rewards.length || this.isChina) return;
    await this.showRewards({ rewards, wrapped: true });
  });

  /** Only the answer to the latest question counts: an older one may know less. */
  async viewTask(uid: string): Promise<void> {
    // If questions 1 and 2 are both out for one uid and answer 1 arrives last, it finds 2 in asked
    // and is dropped. Other referees have counts of their own.
    const question = (this.asked[uid] = (this.asked[uid] ?? 0) + 1);
    const path = `${this.base}/getUsersReferralMission2`;
    const answer = await this.backend.send<ApiReply<ReferralMission[]>>(
      path,
      { uid },
      { verdict: 'optional' },
    );
    if (question !== this.asked[uid]) return;
    // Written on success too, which clears the mark of an earlier failure.
    this.missing.update((all) => ({ ...all, [uid]: answer.is !== 'accepted' }));
    if (answer.is !== 'accepted') return;
    const missions = soundRecords<ReferralMission>(answer.reply.data, 'no');
    // A new object each time: a signal given back the same one would not tell its readers.
    this.missions.update((all) => ({ ...all, [uid]: missions }));
  }

  stateOf(uid: string): LoadingState {
    // Missions once loaded outweigh a later failure, so a refresh that fails leaves them on show.
    // An empty list is truthy and counts as there.
    if (this.missions()[uid]) return 'there';
    return this.missing()[uid] ? 'failed' : 'loading';
  }

  private load(): Observable<Referee[]> {
    const path = this.isChina ? '/user/getReferred' : '/api/getreferred';
    return this.backend.read<Referee[] | undefined>(path).pipe(
      map((referees) =>
        soundRecords<Referee>(referees, 'uid').map((referee) => {
          // Three tasks, two of them 'Claimed', give totalTask 3 and totalCompleted 2; without
          // taskstatus both are 0. The editions keep the status in different fields.
          const tasks = referee.taskstatus ?? [];
          const done = tasks.filter(
            (task) => (this.isChina ? task.refereestatus : task.status) === 'Claimed',
          );
          return { ...referee, totalTask: tasks.length, totalCompleted: done.length };
        }),
      ),
    );
  }
}

/** A mission whose reward waits. */
export function isMissionClaimable({
  amount,
  amounthit,
  refereestatus = 'pending',
}: ReferralMission): boolean {
  // With an amount of 5, an amounthit of 5 qualifies and 4 does not. A mission without a
  // refereestatus counts as pending.
  return amounthit >= amount && refereestatus === 'pending';
}
