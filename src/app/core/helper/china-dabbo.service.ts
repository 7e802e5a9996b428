import { Injectable, inject } from '@angular/core';
import { openUrl } from '../../device/browser';
import { ChinaUserInfo } from '../records/user';
import { ChinaDataService } from '../session/china-data.service';
import { ChinaUserLoader } from '../user/china-user-loader';
import { SharedHelper } from './shared-helper';
import { isEmpty, isJson } from './values';

/** The helpers of the China edition. */
@Injectable({ providedIn: 'root' })
export class ChinaDabboService extends SharedHelper {
  readonly openUrl = openUrl;
  readonly isJSONObject = isJson;

  private readonly data = inject(ChinaDataService);
  private readonly user = inject(ChinaUserLoader);

  get newUserInfo(): ChinaUserInfo {
    return this.data.newUserInfo.value;
  }

  getNewUserInfo(country: string): void {
    this.user.loadUser(country);
  }

  getMemberShipPackage(country: string): void {
    this.user.getMemberShipPackage(country);
  }

  /** A text of blanks is empty here; in a field of a record it counts as filled. */
  override isNullOrEmpty(value: unknown, keys?: string[]): boolean {
    return isEmpty(typeof value === 'string' ? value.trim() : value, keys);
  }
}
