import { Injectable, inject } from '@angular/core';
import { format } from 'date-fns';
import { Dialogs } from '../../core/overlays/dialogs';
import { savePicture } from '../../device/photo-album';
import { sharePicture } from '../../device/share';

interface Drawing {
  /** Picture points for each point of the layout. */
  scale?: number;
  /** Some phones draw the pictures of a card only after they have been asked a few times. */
  runs?: number;
}

/** Makes pictures of what a page shows, for the album or for friends. */
@Injectable({ providedIn: 'root' })
export class CardPictures {
  private readonly dialogs = inject(Dialogs);

  async save(card: HTMLElement, drawing?: Drawing): Promise<void> {
    const saved = await this.picture(card, drawing, (url) => savePicture(url, `${Date.now()}.png`));
    if (saved === 'saved') this.dialogs.toast({ message: 'swal.Image Saved', color: 'light' });
    if (saved === 'album made') await this.dialogs.message({ icon: 'success', title: 'swal.Image Saved' });
  }

  async share(card: HTMLElement, drawing?: Drawing): Promise<void> {
    const shared = await this.picture(card, drawing, (url) => sharePicture(url, sharedName(new Date())));
    if (shared === 'copied') this.dialogs.done('swal.copied');
  }

  /** The guest sees for themselves when nothing has come of it, and may have wanted it so. */
  private async picture<T>(
    card: HTMLElement,
    { scale = 2, runs = 1 }: Drawing = {},
    use: (dataUrl: string) => Promise<T>,
  ): Promise<T | undefined> {
    this.dialogs.wait('swal.Please wait', 'swal.Generating image');
    try {
      const { domToPng } = await import('modern-screenshot');
      let dataUrl = '';
      for (let run = 0; run < runs; run++) dataUrl = await domToPng(card, { scale, quality: 0.5 });
      return await use(dataUrl);
    } catch (error) {
      console.warn('A card was not passed on.', error);
      return undefined;
    } finally {
      this.dialogs.endWait();
    }
  }
}

/** As "KARVIO250720240345PM.png". */
export const sharedName = (now: Date) => `KARVIO${format(now, 'ddMMyyyyhhmma')}.png`;
