import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { chinaApiBaseUrl, imageUploadBaseUrl } from '../../../environments/environment';
import { PhotoOptions, choosePhoto, isCameraRefused } from '../../device/camera';
import { Edition, EditionName } from '../edition';
import { Backend } from '../http/backend';
import { Dialogs } from '../overlays/dialogs';
import { Scanner } from '../scanner';
import { base64Of, bounded, fitted, megabytes, redraw, sizeOf } from './pictures';

/** In bytes; a picture must stay below. */
const pickedLimit = 10_485_768;
const giftLimit = 4_194_304;

/** Where the editions store their pictures. */
const stores: Record<EditionName, { url: string; folder?: string }> = {
  international: { url: `${imageUploadBaseUrl}/dev/upload`, folder: 'karvio' },
  china: { url: `${chinaApiBaseUrl}/user/uploadPhoto` },
};

export interface PickedPicture {
  success: true;
  data: { image: string; base64String: string };
}

export interface StoredPicture {
  success: true;
  link: string;
}

/** Takes pictures from the user, small enough to send, and stores them. */
@Injectable({ providedIn: 'root' })
export class Photos {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly scanner = inject(Scanner);
  private readonly translate = inject(TranslateService);

  /** The file that a file input has just got, as a PNG of 400 pixels; rejects with nothing when there is none. */
  async fromInput(event: Event): Promise<PickedPicture> {
    const input = event.target as HTMLInputElement;
    const file = input.files?.[0];
    if (!file) return Promise.reject();
    // Emptied, the input tells of the same file when it is chosen again.
    input.value = '';
    if (file.size >= pickedLimit)
      return Promise.reject({ success: false, message: this.tooLarge(file.size) });

    const source = URL.createObjectURL(file);
    try {
      const image = await redraw(source, (size) => fitted(size, 400), 'image/png');
      return { success: true, data: { image, base64String: base64Of(image) } };
    } catch (error) {
      return this.tellWhy(error);
    } finally {
      URL.revokeObjectURL(source);
    }
  }

  /** A photo from the camera or the library, for a gift. */
  async forGift(): Promise<{ success: true; url: string }> {
    const photo = await this.choose();
    const url = await compress(`data:image/jpeg;base64,${photo}`, 500, 500, 1);
    const size = sizeOf(url);
    if (size >= giftLimit) {
      const text = `Your image is still too large: ${megabytes(size)}MB. Please try another image.`;
      void this.dialogs.message({ icon: 'warning', text });
      throw new Error('Image too large');
    }
    return { success: true, url };
  }

  /** A photo from the camera or the library, as it was taken. Rejects when there is none, or one too large. */
  async take(options?: PhotoOptions): Promise<string> {
    const photo = await this.choose(options);
    const picture = `data:image/png;base64,${photo}`;
    const copy = await compress(picture, 500, 500, 1);
    if (sizeOf(copy) >= pickedLimit) throw new Error(this.tooLarge(sizeOf(picture)));
    return picture;
  }

  /** Takes a photo and stores it. */
  async toStore(id: string): Promise<string> {
    return (await this.store(await this.take(), id)).link;
  }

  /** The address of what a photo field holds: a new photo is stored first, and that may fail. */
  async addressOf(picture: string, id = ''): Promise<string> {
    return picture.startsWith('data:') ? (await this.store(picture, id)).link : picture;
  }

  /** Stores a picture under the id and the time; rejects with `success` false and a message. */
  async store(image: string, id?: string | null, progress?: (share: number) => void): Promise<StoredPicture> {
    const { url, folder } = stores[this.edition.name];
    const body = { image, folder, userid: id == null ? null : `${id}${Date.now()}` };
    const stored = this.backend.respond<{ imageURL?: string }>('POST', url, body, { progress });
    const reply = await firstValueFrom(stored).catch(({ message }: Error) =>
      Promise.reject({ success: false, message }),
    );
    const link = reply.status === 200 && reply.body?.imageURL;
    return link
      ? { success: true, link }
      : Promise.reject({ success: false, message: 'Something went wrong!' });
  }

  private choose(options?: PhotoOptions): Promise<string> {
    const prompt = {
      header: this.translate.instant('swal.Upload Photo'),
      camera: this.translate.instant('swal.Camera'),
      library: this.translate.instant('swal.Select from Photo Library'),
      cancel: this.translate.instant('swal.Cancel'),
    };
    return choosePhoto(prompt, options).catch((error) => this.tellWhy(error));
  }

  /** A guest who has closed the choice knows why there is no photo; any other has to be told. */
  private tellWhy(error: unknown): Promise<never> {
    if (isCameraRefused(error)) void this.scanner.offerSettings();
    else if ((error as Error).name === 'EncodingError')
      void this.dialogs.message({ icon: 'error', text: 'tabs.This is no picture' });
    return Promise.reject(error);
  }

  private tooLarge(size: number): string {
    const text = `Your Current Image Too Large, ${megabytes(size)}MB! (Please choose file lesser than 8MB)`;
    void this.dialogs.message({ icon: 'warning', text });
    return text;
  }
}

/** A smaller copy of a picture, for sending. */
export function compress(
  dataUrl: string,
  maxWidth: number,
  maxHeight: number,
  quality: number,
  type = 'image/jpeg',
): Promise<string> {
  return redraw(dataUrl, (size) => bounded(size, maxWidth, maxHeight), type, quality);
}
