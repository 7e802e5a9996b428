/*
 * Completes a stored session with one request and turns the reply into a launch event. An accepted
 * reply first fills the lists of blocked and followed people, then decides between an ended
 * session, a missing phone number and completion. Failures of the request or of the mapping become
 * events in `orTrouble`, so the stream does not fail.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { accepted } from '../../core/http/api-reply';
import { FollowEntry } from '../../core/records/people';
import { Backend } from '../../core/http/backend';
import { BlockedUser } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { sameId } from '../../core/session/session-store';
import { setBalances } from '../../core/user/user-record';
import { Completion, CompletionReply, answerLimit, orTrouble, refused, sessionOver } from './completion';
import { LaunchEvent } from './launch-state';

interface ChinaCompletionReply extends CompletionReply {
  blockUsers?: BlockedUser[];
  followDetails?: FollowEntry[];
}

/** The China backend knows its users alone, also whom they block and follow. */
@Injectable({ providedIn: 'root' })
export class ChinaCompletion implements Completion {
  private readonly backend = inject(Backend);
  private readonly data = inject(ChinaDataService);

  ask(): Observable<LaunchEvent> {
    return this.backend.post<ChinaCompletionReply | null>('/user/userComplete', {}, answerLimit).pipe(
      map((reply): LaunchEvent => {
        // An empty reply counts as a refusal, which leaves the stored lists alone.
        if (!reply || !accepted(reply)) return refused;
        this.keepPeople(reply);
        // A reply that leaves the field out ends the session as well, since only 1 will do.
        if (reply.userExists !== 1) return sessionOver;
        const { userInfo = {} } = reply;
        setBalances(this.data, userInfo);
        return { name: reply.phoneRegistered === 1 ? 'completed' : 'phoneMissing' };
      }),
      orTrouble(),
    );
  }

  /**
   * One list holds both directions. For uid 7, an entry with `followid` 7 is a follower, and one
   * with `userid` 7 is somebody the user follows. Without a user there is no uid to compare with,
   * so both lists are emptied.
   */
  private keepPeople({ userInfo, blockUsers = [], followDetails = [] }: ChinaCompletionReply): void {
    const follows = userInfo ? followDetails : [];
    this.data.updateBlockUser(blockUsers);
    this.data.updateFollower(follows.filter(({ followid }) => sameId(followid, userInfo?.uid)));
    this.data.updateFollowing(follows.filter(({ userid }) => sameId(userid, userInfo?.uid)));
  }
}
