/*
 * Shows what a guest's support for a song has brought, and lets the guest follow the singer or
 * write to them. The singer's uid and the song's key come in as inputs; together they make the
 * request, and the first sound record of the reply becomes the honor on show. Following and
 * writing take name and picture from that record, but the uid from the input.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { ChestChat } from '../../shared/chat/chest-chat';
import { PointsPrice } from '../../shared/market/points-price';
import { FollowRequests, Follows } from '../../shared/people/follows';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { StageLight } from '../../ui/stage-light';

/** What the guest's tips for a song have brought both. */
interface Honor {
  name: string;
  picture?: string;
  /** What the singer got, in K POINT. */
  originalkp?: number;
  bonuskp?: number;
  /** What the guest got, in honor points. */
  honorpoint?: number;
  bonushonorpoint?: number;
  giftpoints?: number;
}

/**
 * Loaded when a message is to be written, so the page does not carry the message sheet's code.
 */
const firstMessage = () => import('../../chat/sendmessage/sendmessage.page').then((m) => m.SendmessagePage);

/**
 * The two uid names are not cased alike ('tofollow_uid', 'toUnfollow_uid'), so neither can be
 * derived from the other.
 */
const chinaRequests: FollowRequests = {
  follow: ['/api/likeUser', 'tofollow_uid'],
  unfollow: ['/api/unlikeUser', 'toUnfollow_uid'],
};

/** What the support for a song has earned, and the ways on from there. */
@Component({
  selector: 'app-honorresult',
  imports: [
    DecimalPipe,
    IonContent,
    PageHeader,
    Picture,
    Placeholder,
    PointsPrice,
    StageLight,
    TranslatePipe,
  ],
  templateUrl: './honorresult.page.html',
  styleUrl: './honorresult.page.css',
  providers: [Sheets],
})
export class HonorresultPage {
  private readonly backend = inject(Backend);
  private readonly chats = inject(ChestChat);
  private readonly edition = inject(Edition);
  private readonly sheets = inject(Sheets);
  protected readonly follows = inject(Follows);
  protected readonly places = inject(Places);
  readonly close = injectClose(this.edition.tab('home'));

  /** The singer. */
  readonly uid = input<string>();
  readonly songKey = input<string>();
  /**
   * Both inputs are needed for a request: with one missing or empty this is undefined instead of
   * half a body.
   */
  private readonly subject = computed(() => {
    const uid = this.uid();
    const id = this.songKey();
    return uid && id ? { uid, id } : undefined;
  });
  protected readonly loaded = loading(
    (body: object) => this.backend.read<Honor[]>('/api/getPersonalHonor', body, { verdict: 'ignored' }),
    this.subject,
  );
  /**
   * The reply is a list, of which the first sound record counts; without one this is undefined.
   */
  protected readonly honor = computed(() => soundRecords<Honor>(this.loaded.value(), 'name')[0]);
  protected readonly isFollowed = computed(() => this.follows.includes(this.uid() ?? ''));

  /**
   * Outside China requests is undefined, which leaves the choice of paths to Follows.
   */
  protected readonly toggleFollow = oneAtATime(async ({ name, picture }: Honor) => {
    const requests = this.edition.is('china') ? chinaRequests : undefined;
    await this.follows.toggle({ uid: this.uid() ?? '', name, picture }, { requests });
  });

  /** What is sent stands in the conversation, which opens with it. */
  protected readonly write = oneAtATime(async ({ name, picture }: Honor) => {
    // The conversation has to be found first, since the message sheet needs its id; without one
    // nothing is opened.
    const room = await this.chats.find(this.uid() ?? '');
    if (!room) return;
    const isSent = await this.sheets.open(firstMessage, {
      chatid: room.id,
      name,
      picture,
      from: 'honorresult',
    });
    // With a falsy result from the sheet the guest stays on this page.
    if (isSent) await room.open();
  });
}
