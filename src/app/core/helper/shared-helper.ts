import { inject, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { SessionStore } from '../session/session-store';
import { isEmail, isEmpty, isPhoneNumber, lengthOf } from './checks';
import { ChineseScript, inScript, loadScript, scriptFor } from './chinese-script';
import { DialogIcon, Dialogs, ToastPosition } from './dialogs';
import { ambassadorCode, voucherCode } from './id-codes';
import { numberInWords } from './number-words';
import { Photos, PictureStore, StoredPicture, compress } from './photos';
import { randomText } from './random-text';
import { sha256 } from './sha256';
import { SongPathForm, songSinger, songTitle } from './song-names';

const storedLanguage = () => localStorage.getItem('language') || 'English';

/** What the pages of both editions call by these names. */
export abstract class SharedHelper {
  protected readonly dialogs = inject(Dialogs);
  protected readonly photos = inject(Photos);
  protected abstract readonly pictureStore: PictureStore;
  protected readonly answers = { no: 'home2.Cancel', yes: 'home2.yes' };
  protected readonly songPaths: SongPathForm = {};

  private readonly language = signal(storedLanguage());
  private readonly reddot = signal(true);

  firstDetect = true;
  firstWelcome = true;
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

  constructor(store: SessionStore) {
    // The store begins with English, whatever was chosen in an earlier launch; the stored name is never behind.
    store.language.subscribe(() => this.language.set(storedLanguage()));
  }

  get lang(): string {
    return this.language();
  }

  get firstReddot(): boolean {
    return this.reddot();
  }

  set firstReddot(shown: boolean) {
    this.reddot.set(shown);
  }

  refreshPage(): void {
    this.refreshPage$.next(true);
  }

  swalMessage(icon: DialogIcon, title?: string, text?: string): void {
    void this.dialogs.message({ icon, title, text });
  }

  async swal_button(title: string, text: string, icon: DialogIcon): Promise<'Confirm' | 'No'> {
    return (await this.dialogs.confirm({ title, text, icon, ...this.answers })) ? 'Confirm' : 'No';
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
    return inScript(songTitle(path, this.songPaths), this.script());
  }

  filterSingerName(path?: string | null): string {
    return inScript(songSinger(path, this.songPaths), this.script());
  }

  /** Resolves when song names come in the guest's script; until then Chinese names stay as written. */
  async loadChineseScript(): Promise<void> {
    await loadScript(this.script());
  }

  fileChange(event: Event) {
    return this.photos.fromInput(event);
  }

  pictureToLink(image: string, id?: string | null): Promise<StoredPicture> {
    return this.photos.store(this.pictureStore, image, id);
  }

  isNullOrEmpty(value: unknown, keys?: string[]): boolean {
    return isEmpty(value, keys);
  }

  private script(): ChineseScript {
    return scriptFor(this.lang, localStorage.getItem('k_country'));
  }
}
