/*
 * Sending runs in two steps: give settles what is to be sent, by lock, price, confirmation sheet
 * and stock, and send then charges the local balance, posts the gift and shows the result. Balance
 * and tier counters move before the backend answers, so a refusal has to put the balance back. The
 * stage passed in supplies song, recipient, picture and table, and both steps ask it for the song
 * again rather than handing it on.
 */
import { Injectable, inject, linkedSignal } from '@angular/core';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';
import { goesUnasked } from '../../shared/gifts/asking';
import { isLocked } from '../../shared/gifts/gift-catalogue';
import { flyGift } from '../../shared/gifts/gift-flight';
import { feelGift } from '../../shared/gifts/gift-sender';
import { GiftStock } from '../../shared/gifts/gift-stock';
import { GiftStage } from '../../shared/gifts/giving';
import { isForAll } from '../../shared/gifts/recipients';
import { TierCounters } from '../../shared/gifts/tier-counters';
import { tellUnpaid } from '../../shared/payments/tell-unpaid';
import { OutletGift } from './outlet-gifts';

/** What the older requests tell besides. */
export interface OlderStage extends GiftStage {
  /** One picture; for a duet, both. */
  picture(): string | string[];
  table(): string;
}

/** Sends gifts of the realtime catalogue, with all that the outlet's screen needs to show them. */
@Injectable()
export class OlderGiving {
  private readonly backend = inject(Backend);
  private readonly counters = inject(TierCounters);
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  private readonly stock = inject(GiftStock);

  /** Falls with every tap, until the guest's record says how much is left. */
  readonly balance = linkedSignal(() => this.edition.store.kgemBalance.signal());

  /**
   * Each early return here leaves the balance and the counters as they were, since only send
   * touches them.
   */
  async give(gift: OutletGift, stage: OlderStage, tile: Element): Promise<void> {
    const locked = isLocked(gift, this.data.userInfo.value.svip_level);
    // A locked gift skips this check, so that the sheet can offer to unlock it first. With a
    // balance of 50, an unlocked gift at 88 leads to the shop, while one at exactly 50 goes on.
    if (!locked && this.balance() < gift.kc) return this.toShop();
    let chosen = gift;
    if (locked || gift.options.length || !goesUnasked(stage.song())) {
      const load = () => import('../../shared/gifts/gift-confirm').then((m) => m.GiftConfirm);
      const song = stage.song();
      const to = stage.recipient().name;
      const answer = await this.sheets.open(load, { gift, locked, song, to, forms: gift.options });
      // Unlocking leads to the shop without the package tab that toShop asks for. A sheet closed
      // without an answer sends nothing.
      if (answer === 'unlock') return void this.places.open('package2');
      if (!answer) return;
      chosen = answer.gift as OutletGift;
    }
    // The song is asked for again after the sheet, because the guest may have taken a while there
    // and the request needs it as its firebasekey.
    if (!stage.song()) return this.places.back();
    const { key } = gift;
    // The stock is claimed by the key, which all forms of a gift share, and by the name of the
    // chosen form. Any answer but 'taken' ends here, before the balance moves.
    if (gift.stockLimit && (await this.stock.take({ key, name: chosen.name })) !== 'taken') return;
    await this.send(chosen, stage, tile);
  }

  private async send(gift: OutletGift, stage: OlderStage, tile: Element): Promise<void> {
    // Kept for the whole sending, so that a wait dialog opened now is also closed later, even if
    // the song changes in between.
    const unasked = goesUnasked(stage.song());
    const to = stage.recipient();
    if (!unasked) this.dialogs.wait('swal.Please wait!', 'swal.We are sending your gift');
    // An option can cost more than the tile that was tapped. The backend has the last word.
    const isCovered = this.balance() >= gift.kc;
    // Remembered to see after the answer whether the guest's record has moved meanwhile.
    const known = this.data.kgemBalance.value;
    // Without cover the shop opens, yet the request still goes out. Nothing was deducted then, so
    // nothing is given back below.
    if (isCovered) {
      this.balance.update((balance) => balance - gift.kc);
      this.counters.raise({ ...gift, levels: gift.record.levels });
    } else this.toShop();

    const path = isForAll(to.saveto) ? '/api/newGiftToMultiple' : '/api/newGift';
    const outcome = await this.backend.send<ApiReply>(path, this.body(gift, stage));
    if (!unasked) await this.dialogs.endWait();
    // Being accepted is not enough: the reply itself must also say success.
    if (outcome.is === 'accepted' && outcome.reply.success === true) {
      if (!gift.kc) this.markFreeGift();
      const target = stage.target();
      if (target) flyGift(gift.thumbnail ?? '', tile, target);
      await feelGift(gift.kpoint ?? 0);
      this.dialogs.toast(stage.thanks(to));
      return;
    }
    // With 100 left and a gift at 88, the balance shows 12 during the request and 100 again after
    // a refusal. If the record has changed meanwhile, the linked signal has already taken over its
    // value, and adding 88 would count it twice.
    if (isCovered && known === this.data.kgemBalance.value)
      this.balance.update((balance) => balance + gift.kc);
    if (outcome.is === 'lost') tellUnpaid(outcome, this.dialogs);
    else if (isCovered) this.toShop();
  }

  /** The first one was free, the next is not. */
  private markFreeGift(): void {
    const { uid = '' } = this.data.userInfo.value;
    const mark = this.here.ofCountry('freeTrigger', this.here.location, uid);
    // Not awaited, and a failure is swallowed, because the gift has already gone through by now.
    this.database.set(mark, true).catch(() => undefined);
  }

  /**
   * Name, pictures and price come from the chosen form, while audio, type, volume and category
   * come from the record that all forms share. The duration is the form's, else the record's, else
   * 5000: a form with 3000 wins over a record with 8000.
   */
  private body(gift: OutletGift, stage: OlderStage): object {
    const { record, form, kpoint: point } = gift;
    const { name, picture, svip_level = 0, svip_badge = '', titleobj } = this.data.userInfo.value;
    const title = inLanguage(titleobj, this.languages.current());
    const { saveto, uids, name: receiver_name } = stage.recipient();
    return {
      name: gift.name,
      remark: '',
      picture: gift.picture ?? '',
      thumbnail: gift.thumbnail ?? '',
      uidname: name,
      uidpicture: picture,
      saveto,
      multiple: isForAll(saveto),
      uids,
      point,
      kpoint: point,
      honorpoint: gift.honorpoint,
      kcredit: gift.kc,
      lightId: gift.lightId,
      tablenumber: stage.table(),
      audio: record.audio ?? '',
      url: gift.url,
      duration: form.duration ?? record.duration ?? 5000,
      type: record.type,
      volume: record.volume,
      bonusMark: record.bonusMark ?? 0,
      key: record.key,
      category: record.category,
      firebasekey: stage.song(),
      ...this.here.place(),
      receiver_name,
      receiver_picture: stage.picture(),
      title,
      svip_title: title,
      svip_level,
      svip_badge,
    };
  }

  private toShop(): void {
    void this.places.open('package2', { tab: 'package' });
  }
}
