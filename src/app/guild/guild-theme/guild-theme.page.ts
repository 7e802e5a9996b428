/*
 * Shows one item of the guild marketplace, picked by the type input, and lets the guest buy it for
 * their own guild. The type drives a load through OpenGuild, and both the template and the
 * purchase read its result as offer. A purchase asks first, then sends the change, then reports
 * success and goes back to the milestone tab; a refusal or a failed send ends it there.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { wholeNumber } from '../../core/texts/figures';
import { Gem } from '../../ui/gem';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { GuildChanges } from '../guild-changes';
import { OpenGuild } from '../open-guild';

/**
 * What the template and the purchase use of the service's answer; only the number is relied on to
 * be there.
 */
interface GuildCollectionOffer {
  no: number | string;
  title?: string;
  photo?: string;
  price?: number;
}

/** A theme or a gift that is made for the guild, and what it costs. */
@Component({
  selector: 'app-guild-theme',
  imports: [DecimalPipe, Gem, PicturePage, Placeholder, TranslatePipe],
  template: `
    <ui-picture-page [picture]="offer()?.photo" (back)="back()">
      @if (offer(); as offer) {
        <h1>{{ offer.title }}</h1>
      } @else {
        <ui-placeholder
          nothing="ui.This is no longer here"
          [state]="type() ? loaded.state() : 'there'"
          (again)="loaded.again()"
        />
      }
      @if (offer()) {
        <button foot type="button" class="spot" (click)="purchase()">
          {{ 'guild.Buy' | translate }}
          <span class="figures">{{ offer()?.price | number: '1.0-1' }}</span><ui-gem />
        </button>
      }
    </ui-picture-page>
  `,
})
export class ChinaGuildThemePage {
  private readonly changes = inject(GuildChanges);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly onceHere = injectOnceHere();
  private readonly open = inject(OpenGuild);
  private readonly translate = inject(TranslateService);

  readonly type = input('');
  /**
   * The third argument replaces the guild number that load would follow by default, so a new type
   * loads anew. An empty type becomes undefined, and the template then shows the placeholder as
   * 'there' instead of asking the loader. It has to stay a field initializer, because load calls
   * takeUntilDestroyed, which needs an injection context.
   */
  protected readonly loaded = this.open.load<GuildCollectionOffer>(
    '/user/getGuildMarketPlaceDetail',
    (type) => ({ country: 'china', type }),
    computed(() => this.type() || undefined),
  );
  protected readonly offer = this.loaded.value;

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-guild-milestone');
  }

  protected readonly purchase = oneAtATime(async () => {
    // Kept for the whole purchase: a new user record reloads the offer, and the number sent must
    // belong to the price that was confirmed.
    const offer = this.offer();
    if (!offer) return;
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: this.type() === 'gift' ? 'guild.Personalized gift' : 'guild.Personalized theme',
      text: this.translate.instant('guild.Spend to purchase', { price: wholeNumber(offer.price ?? 0) }),
      yes: 'guild.Buy',
      no: 'swal.cancel',
    });
    if (!isSure) return;
    // Uses ownNo and not no, which prefers the guild being looked at.
    const body = { no: offer.no, guildid: this.open.ownNo(), userid: this.open.user().uid };
    if (!(await this.changes.send('/user/guildPurchaseMarketplace', body, { cover: true }))) return;
    this.dialogs.done('guild.Purchase Successful');
    // As a new root it would end the visit: nobody could be called to the stage.
    this.onceHere(() => this.nav.navigateBack('china-tabs2/china-guild-milestone'));
  });
}
