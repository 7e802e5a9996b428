/*
 * Gives callers in the international edition one object to ask, and hands its calls on: loads and
 * questions to the user loader, messages, covers and photos to what the shared base class injects.
 * Methods that return nothing leave the caller no promise to wait on or catch. User data is read
 * through a getter, apart from the call that loads it.
 */
import { Injectable, inject } from '@angular/core';
import { UserInfo } from '../records/user';
import { DataService } from '../session/data.service';
import { UserLoader } from '../user/user-loader';
import { hasAppRole } from '../account/app-role';
import { daysBetween, daysLeft } from '../days';
import { ToastPosition } from '../overlays/dialogs';
import { ranking, shortNumber } from '../texts/figures';
import { megabytes } from '../photos/pictures';
import { SharedHelper } from './shared-helper';

/** The helpers of the international edition. */
@Injectable({ providedIn: 'root' })
export class DabboService extends SharedHelper {
  readonly numConvert = (value: number) => shortNumber(value);
  readonly getRanking = ranking;
  readonly calculateDaysBetween = daysBetween;
  /**
   * Hands on `until` alone, so that as a callback of `map` it does not pass the index on as a
   * second argument.
   */
  readonly calculateDaysLeft = (until: number) => daysLeft(until);
  readonly roleChecker = hasAppRole;

  private readonly data = inject(DataService);
  private readonly user = inject(UserLoader);

  get userInfo(): UserInfo {
    // Read anew at each access; a record that a caller keeps does not follow a later replacement.
    return this.data.userInfo.value;
  }

  getUserInfo(country: string): void {
    this.user.loadUser(country);
  }

  getCountryBadges(country: string): void {
    this.user.getCountryBadges(country);
  }

  getRedemptionAndVoucher(country: string): void {
    this.user.getRedemptionAndVoucher(country);
  }

  getFriendship(location: string, language: string) {
    return this.user.getFriendship(location, language);
  }

  getAllRewardList(): void {
    this.user.getAllRewardList();
  }

  getMemberShipPackage(country: string): void {
    this.user.getMemberShipPackage(country);
  }

  getP2P() {
    return this.user.getP2P();
  }

  getServerTimestamp(): Promise<number> {
    return this.user.getServerTimestamp();
  }

  /** Pays for one payment intent with the phone's wallet; rejects unless it was paid. */
  async mightyNativePayment(clientSecret: string, amount: number, countryCode: string, currency: string) {
    // The payment code is loaded when first needed; if that load fails, the promise rejects as it
    // does for an unpaid intent.
    const { payWithWallet } = await import('../payments/wallet-payment');
    return payWithWallet({ clientSecret, amount, countryCode, currency });
  }

  mightyToast(message: string, position: ToastPosition, color: string): void {
    this.presentToast(message, position, color);
  }

  /** Covers the screen for a second at most. */
  mightyLoading(logText: string, message: string): void {
    console.debug(logText);
    this.dialogs.load(message, 1000);
  }

  mightyLoadCreator(message: string): void {
    // Sets no time limit, unlike mightyLoading, so pair it with mightyLoadDismiss, on failure too.
    this.dialogs.load(message);
  }

  mightyLoadDismiss(): void {
    this.dialogs.endLoad();
  }

  uploadPhoto() {
    return this.photos.forGift();
  }

  getBlobSizeInMB(blob: Blob): number {
    return megabytes(blob.size);
  }
}
