import { Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { AdItem } from '../../core/records/ads';
import { storedRecord } from '../../device/storage';
import { enoughAds } from '../../shared/ads/ads';
import { Check } from '../../ui/check';

/** The ids of those that the guest has followed. */
const storedSeen = storedRecord<AdItem['id'][]>('kAdsSeen', [], Array.isArray);

/** An advertisement that fills the screen. Closes with where it leads, when the guest wants to go there. */
@Component({
  selector: 'app-ads',
  imports: [Check, TranslatePipe],
  templateUrl: './ads.page.html',
  styleUrl: './ads.page.css',
})
export class AdsPage {
  readonly close = injectClose<{ path: string }>();

  /** An address has none to give. */
  readonly ads = input(undefined, {
    transform: (ad?: AdItem | string) => (typeof ad === 'object' ? ad : undefined),
  });
  /** The choice that is offered first differs. */
  protected readonly stop = signal(inject(Edition).is('international'));

  protected skip(): void {
    if (this.stop()) enoughAds.write(String(Date.now()));
    void this.close();
  }

  protected explore({ id, path }: AdItem): void {
    enoughAds.write(String(Date.now()));
    storedSeen.write([...storedSeen.read(), id]);
    void this.close(path ? { path } : undefined);
  }
}
