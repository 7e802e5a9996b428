/*
 * Puts the services for dialogs, photos, languages and song names, and a set of plain functions,
 * behind one flat list of names that both editions inherit. Calls go straight through, with little
 * added besides default values and a yes or no turned into text. Page refreshes run through a
 * subject held here: a call to refreshPage tells those who are subscribed at that moment.
 */
import { inject } from '@angular/core';
import { Subject } from 'rxjs';
import { isEmail, isPhoneNumber } from '../account/contacts';
import { ambassadorCode, voucherCode } from '../id-codes';
import { DialogIcon, Dialogs, ToastPosition } from '../overlays/dialogs';
import { Photos, StoredPicture, compress } from '../photos/photos';
import { randomText } from '../random-text';
import { sha256 } from '../sha256';
import { Languages } from '../texts/languages';
import { numberInWords } from '../texts/number-words';
import { SongNames } from '../texts/song-names';
import { isEmpty, lengthOf } from './values';

/** The agreed names of what the app can do. They only hand on: the app itself asks the real services. */
export abstract class SharedHelper {
  /**
   * These initialisers call `inject`, so a subclass has to be created by Angular's injector; a
   * plain `new` outside an injection context throws.
   */
  protected readonly dialogs = inject(Dialogs);
  protected readonly photos = inject(Photos);
  private readonly languages = inject(Languages);
  private readonly songNames = inject(SongNames);

  /**
   * A plain Subject replays nothing: whoever subscribes after the signal waits for the next one.
   */
  readonly refreshPage$ = new Subject<true>();

  readonly convertNumberToWords = numberInWords;
  readonly encodeVoucherIds = voucherCode;
  readonly encodeAmbassadorIds = ambassadorCode;
  readonly compressBase64Image = compress;
  readonly lengthof = lengthOf;
  readonly lengthof_obj = lengthOf;
  readonly emailValidator = isEmail;
  readonly phoneValidater = isPhoneNumber;
  readonly generateRandomString = randomText;
  readonly generateSHA256Hash = sha256;

  get lang(): string {
    return this.languages.current();
  }

  refreshPage(): void {
    this.refreshPage$.next(true);
  }

  swalMessage(icon: DialogIcon, title?: string, text?: string): void {
    void this.dialogs.message({ icon, title, text });
  }

  async swal_button(title: string, text: string, icon: DialogIcon): Promise<'Confirm' | 'No'> {
    // Both answers are non-empty texts and so truthy: compare with 'Confirm' instead of testing
    // the result as a boolean.
    return (await this.dialogs.confirm({ title, text, icon, yes: 'home2.yes' })) ? 'Confirm' : 'No';
  }

  pleasewait(title: string, html: string): void {
    this.dialogs.wait(title, html);
  }

  swalclose(): void {
    this.dialogs.endWait();
  }

  presentToast(message: string, position: ToastPosition, color = 'light', icon = 'alert-circle'): void {
    this.dialogs.toast({ message, position, color, icon });
  }

  filterSongName(path?: string | null): string {
    return this.songNames.title(path);
  }

  filterSingerName(path?: string | null): string {
    return this.songNames.singer(path);
  }

  fileChange(event: Event) {
    return this.photos.fromInput(event);
  }

  pictureToLink(image: string, id?: string | null): Promise<StoredPicture> {
    return this.photos.store(image, id);
  }

  /** Takes a photo, and gives the address where it is stored. */
  uploadCameraImage(uid: string): Promise<string> {
    return this.photos.toStore(uid);
  }

  /**
   * Blanks count as content here, so '   ' gives false; ChinaDabboService trims a text first and
   * gives true.
   */
  isNullOrEmpty(value: unknown, keys?: string[]): boolean {
    return isEmpty(value, keys);
  }
}
