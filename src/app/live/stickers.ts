/*
 * Loads the stickers of an outlet and sells them. The two editions deliver different lists, which
 * are both turned into a `Catalogue`, so that the picker sees the same shelves either way. A
 * purchase reads the stage at the moment of the tap, goes to the endpoint of the edition, and only
 * when accepted is put into the chat; otherwise `tellUnpaid` deals with the outcome. It needs
 * `OutletChat` and `TableHere` from the same page.
 */
import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, map } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend, Outcome } from '../core/http/backend';
import { loading } from '../core/http/loading';
import { Dialogs } from '../core/overlays/dialogs';
import { TextByLanguage } from '../core/records/settings';
import { soundRecords } from '../core/records/sound-records';
import { Here } from '../core/session/here';
import { inLanguage } from '../core/texts/by-language';
import { Languages } from '../core/texts/languages';
import { Guest } from '../core/user/guest';
import { OutletQueue } from '../shared/outlet/outlet-queue';
import { noTable } from '../shared/outlet/seat-record';
import { tellUnpaid } from '../shared/payments/tell-unpaid';
import { OutletChat } from './outlet-chat';
import { TableHere } from './table-here';

export interface OutletSticker {
  /** International and China name a sticker by different fields. */
  no?: number | string;
  /**
   * The one sent when buying in China, while `no` is the one sent abroad.
   */
  id?: number | string;
  name: string;
  /** The picture. */
  sticker: string;
  /** The price in K GEM, and what the singers and the guest get for it. */
  kc: number;
  kp?: number;
  hp?: number;
  category?: string;
  catname?: TextByLanguage;
  /**
   * Counts as 0 where it is missing.
   */
  bonusMark?: number;
}

interface Shelf {
  name: string;
  stickers: OutletSticker[];
}

/**
 * A shelf as the backend sends it, with its name in several languages; one without `lists` becomes
 * an empty shelf.
 */
interface ChinaShelf {
  name: TextByLanguage;
  lists?: OutletSticker[];
}

/**
 * A function of the language, not finished shelves, so a change of language renames them without
 * loading again.
 */
type Catalogue = (language: string) => Shelf[];

/** The stickers of an outlet's chat. Each tap buys one. */
@Injectable()
export class Stickers {
  private readonly backend = inject(Backend);
  private readonly chat = inject(OutletChat);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly table = inject(TableHere);
  private readonly isChina = inject(Edition).is('china');
  private readonly onStage = toSignal(inject(OutletQueue).onStage);

  private readonly catalogue = loading(() => (this.isChina ? this.ofChina() : this.abroad()));
  readonly state = this.catalogue.state;
  readonly shelves = computed(() => this.catalogue.value()?.(this.languages.current()) ?? []);
  /**
   * Starts with the first shelf, and can be set by the picker. When the shelves are computed anew,
   * such as after a change of language, it falls back to the first, because the shelf chosen
   * before is no longer one of them.
   */
  readonly open = linkedSignal(() => this.shelves()[0]);

  again(): void {
    this.catalogue.again();
  }

  async buy(sticker: OutletSticker): Promise<void> {
    const song = this.onStage();
    // In China a sticker is for whoever sings.
    if (this.isChina && !song?.performers.length)
      return this.dialogs.toast({ message: 'singers.Nobody is on stage' });
    // The message about an unpaid purchase and the sticker in the chat exclude each other, so
    // nothing is shown as given before the backend has accepted it.
    const outcome = await (this.isChina ? this.toSingers(sticker) : this.toStage(sticker));
    // Added here at once; when the outlet echoes it, the chat matches it to this row instead of
    // adding another.
    if (outcome.is === 'accepted') this.chat.addSticker(sticker.sticker);
    else tellUnpaid(outcome, this.dialogs);
  }

  private ofChina(): Observable<Catalogue> {
    return this.backend
      .read<ChinaShelf[]>('/user/getSticker', this.here.place(), { verdict: 'needed' })
      .pipe(
        map(
          (shelves) => (language) =>
            shelves.map(({ name, lists = [] }) => ({ name: inLanguage(name, language), stickers: lists })),
        ),
      );
  }

  private abroad(): Observable<Catalogue> {
    const { country, location: outlet } = this.here.place();
    // The reply is not a plain typed list, so `soundRecords` goes over it before `shelvesOf` sorts
    // it by category.
    return this.backend
      .read<unknown>('/usergetsticker', { outlet, country })
      .pipe(map((all) => (language) => shelvesOf(soundRecords<OutletSticker>(all), language)));
  }

  private toSingers({ id }: OutletSticker): Promise<Outcome<object>> {
    const { key, performers = [] } = this.onStage() ?? {};
    // Everybody on stage receives it: a duet of a and b sends both uids.
    const receiveruids = performers.map(({ uid }) => uid);
    const { country, location } = this.here.place();
    // `song_key` is the song and `key` the sticker.
    return this.backend.send('/user/sendSticker', {
      song_key: key,
      key: id,
      receiveruids,
      location,
      country,
    });
  }

  private toStage(sticker: OutletSticker): Promise<Outcome<object>> {
    const { name, kc, kp, hp, no, category, bonusMark = 0, sticker: picture } = sticker;
    // Abroad an empty stage is no obstacle: the sticker goes out with an empty song key and no
    // receiver.
    const { key = '', performers = [] } = this.onStage() ?? {};
    // Only the first performer is named as the receiver, unlike in China.
    const [singer] = performers;
    const me = this.guest.user();
    const title = inLanguage(me.titleobj, this.languages.current());
    const { country, location } = this.here.place();
    // Here `key` is the sticker's number, and the song travels as `firebasekey`. The points, the
    // title and the picture each go out under more than one name, so a change to one of them has
    // to reach all its fields.
    return this.backend.send('/api/newsticker', {
      name,
      uidname: me.name,
      saveto: singer?.uid ?? null,
      multiple: false,
      uids: [],
      location,
      point: kp,
      uidpicture: me.picture,
      kcredit: kc,
      tablenumber: this.table.name() || noTable,
      bonusMark,
      key: no,
      firebasekey: key,
      kpoint: kp,
      category,
      title,
      honorpoint: hp,
      country,
      receiver_name: singer?.name ?? '',
      receiver_picture: singer?.picture ?? '',
      svip_level: me.svip_level ?? 0,
      svip_badge: me.svip_badge ?? '',
      svip_title: title,
      sticker: picture,
      url: picture,
      message: picture,
    });
  }
}

/** One shelf for each name that a category has; a sticker stands wherever its own name fits. */
function shelvesOf(all: OutletSticker[], language: string): Shelf[] {
  // Shelves are compared by the name in the guest's language, so the grouping can differ from one
  // language to another.
  const nameOf = ({ catname }: OutletSticker) => inLanguage(catname, language);
  // The set keeps one of each name, in the order of first appearance. Empty names must go, since
  // every text contains the empty one and such a shelf would hold all stickers. With the names
  // "Love" and "Love, Party", a sticker of the second stands on both shelves, one of the first
  // only on "Love".
  const names = [...new Set(all.map(nameOf))].filter(Boolean);
  return names.map((name) => ({
    name,
    stickers: all.filter((one) => nameOf(one).toLowerCase().includes(name.toLowerCase())),
  }));
}
