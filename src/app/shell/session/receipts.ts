import { Injectable, inject } from '@angular/core';
import { Observable, filter, merge, switchMap, take, tap } from 'rxjs';
import { DataService } from '../../core/session/data.service';
import { UserLoader } from '../../core/user/user-loader';
import { TopupReceipts } from '../../shared/payments/topup-receipts';
import { MembershipReceipts } from '../../shared/subscriptions/membership-receipts';
import { SubscriptionNotices } from '../../shared/subscriptions/subscription-notices';
import { ReceivedTransfers } from '../../shared/transfers/received-transfers';

/** What the backend writes for the user to learn of once: paid top-ups, transfers, memberships, subscriptions. */
@Injectable({ providedIn: 'root' })
export class Receipts {
  private readonly data = inject(DataService);
  private readonly user = inject(UserLoader);
  private readonly topups = inject(TopupReceipts);
  private readonly transfers = inject(ReceivedTransfers);
  private readonly memberships = inject(MembershipReceipts);
  private readonly subscriptions = inject(SubscriptionNotices);

  /** Shows each, and loads anew what it has changed. Their sums add to the user's record, so it comes first. */
  follow(uid: string, country: string): Observable<unknown> {
    const receipts = () =>
      merge(
        // The record knows whether it has the points already; badges and passes come with it.
        this.topups.follow(uid).pipe(tap(() => this.user.loadUser(country))),
        this.memberships.follow(uid).pipe(tap((receipt) => this.user.getMemberShipPackage(receipt.country))),
        this.transfers.follow(uid),
        this.subscriptions.follow(uid),
      );
    return this.data.userInfo.pipe(
      filter((user) => !!user.uid),
      take(1),
      switchMap(receipts),
    );
  }
}
