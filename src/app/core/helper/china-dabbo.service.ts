import { Injectable, inject } from '@angular/core';
import { chinaApiBaseUrl } from '../../../environments/environment';
import { openUrl } from '../../device/browser';
import { ChinaUserInfo } from '../records/user';
import { ChinaDataService } from '../session/china-data.service';
import { ChinaUserLoader } from '../user/china-user-loader';
import { isEmpty, isJson } from './checks';
import { SharedHelper } from './shared-helper';
import { songSinger } from './song-names';

/** The helpers of the China edition. */
@Injectable({ providedIn: 'root' })
export class ChinaDabboService extends SharedHelper {
  protected readonly pictureStore = { url: `${chinaApiBaseUrl}/user/uploadPhoto` };
  protected override readonly answers = { no: 'home2.Cancel', yes: 'OK' };
  protected override readonly songPaths = { encodedName: true };

  readonly openUrl = openUrl;
  readonly isJSONObject = isJson;

  private readonly data = inject(ChinaDataService);
  private readonly user = inject(ChinaUserLoader);

  constructor() {
    super(inject(ChinaDataService));
  }

  get newUserInfo(): ChinaUserInfo {
    return this.data.newUserInfo.value;
  }

  getNewUserInfo(country: string): void {
    this.user.getNewUserInfo(country);
  }

  getMemberShipPackage(country: string): void {
    this.user.getMemberShipPackage(country);
  }

  /** Singers keep the script in which they write their names. */
  override filterSingerName(path?: string | null): string {
    return songSinger(path, this.songPaths);
  }

  /** A text of blanks is empty here; in a field of a record it counts as filled. */
  override isNullOrEmpty(value: unknown, keys?: string[]): boolean {
    return isEmpty(typeof value === 'string' ? value.trim() : value, keys);
  }

  uploadCameraImage(uid: string): Promise<string> {
    return this.photos.toStore(this.pictureStore, uid);
  }
}
