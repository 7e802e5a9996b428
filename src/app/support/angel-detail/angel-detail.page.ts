/*
 * Presents one coach: profile, emblems, the price of a session and a short tutorial on booking.
 * Two independent requests hang on the same uid, one for the public profile and one for the offer,
 * and computed values turn their results into what the template reads. The tutorial needs neither,
 * as it joins fixed texts with photos that the country's settings may replace. From here the guest
 * can enlarge a picture or open a chat with the coach.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubbles, personOutline } from 'ionicons/icons';
import { defer, map } from 'rxjs';
import { apiBaseUrl, assetBaseUrl } from '../../../environments/environment';
import { Backend, noneIfRefused } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { oneAtATime } from '../../core/one-at-a-time';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { TextByLanguage } from '../../core/records/settings';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { ChestChat } from '../../shared/chat/chest-chat';
import { DurationPipe } from '../../shared/coaches/duration';
import { Emblem, Emblems, levelEmblem } from '../../ui/emblems';
import { Gem } from '../../ui/gem';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { stepPhotos } from './step-photos';

interface PublicProfile {
  name?: string;
  picture?: string;
  titleobj?: TextByLanguage;
  svip_level?: number;
  svip_badge?: string;
  user_level?: number;
  user_level_badge?: string;
  skills?: string[];
}

interface AngelInfo {
  description?: string;
  kgem_per_session?: number;
  duration_per_session?: number;
  prefer_location?: string;
}

/**
 * The position in this list also decides the photo: a further step would need a further built-in
 * picture, since both photos and tutorial are derived from it by index.
 */
const steps = [
  {
    title: 'angel.Step 1: Choose Your Coach',
    text: 'angel.Choose a coach, explore their profile, and chat to discuss your preferences.',
  },
  {
    title: 'angel.Step 2: Book Your Session',
    text: 'angel.Book a session, confirm details with the coach, and secure your spot.',
  },
  {
    title: 'angel.Step 3: Prepare for Your Session',
    text: 'angel.Arrive prepared, engage with your coach, and enjoy a fun and productive session!',
  },
];
/**
 * File names count from one: index 0 gives angel_01.jpeg and index 2 gives angel_03.jpeg. The zero
 * is a fixed part of the name, so the two-digit pattern holds for up to nine steps.
 */
const photos = steps.map((_, index) => `${assetBaseUrl}/angel_step/angel_0${index + 1}.jpeg`);

/** A coach, what a session costs, and how it comes about. */
@Component({
  selector: 'app-angel-detail',
  imports: [DecimalPipe, DurationPipe, Emblems, Gem, IonIcon, PicturePage, Placeholder, TranslatePipe],
  templateUrl: './angel-detail.page.html',
  styleUrl: './angel-detail.page.css',
})
export class AngelDetailPage {
  private readonly backend = inject(Backend);
  private readonly chats = inject(ChestChat);
  private readonly here = inject(Here);
  private readonly sheets = inject(Sheets);
  private readonly settings = inject(Guest).country;
  protected readonly back = injectClose('landing');

  /**
   * Has to be declared above profile and offer, because field initializers run in order and both
   * receive this signal as their source.
   */
  readonly uid = input<string>();
  protected readonly profile = loading((userid) => {
    const { country } = this.here;
    return this.backend.read<PublicProfile | undefined>('/api/getProfile', { from: '1', userid, country });
  }, this.uid);
  /**
   * Falls back to an empty object, so emblems can destructure it before the profile has arrived.
   */
  protected readonly angel = computed(() => this.profile.value() ?? {});

  /**
   * Title first, then SVIP, then the user level. The title picture is the English one whatever
   * language the app is in, and a missing or empty title adds no entry. The results of levelEmblem
   * are spread, so it can add nothing without leaving a gap.
   */
  protected readonly emblems = computed((): Emblem[] => {
    const { titleobj, svip_level, svip_badge, user_level, user_level_badge } = this.angel();
    const title = titleobj?.['English'];
    return [
      ...(title ? [{ picture: title }] : []),
      ...levelEmblem('SVIP', svip_level, svip_badge),
      ...levelEmblem('LV.', user_level, user_level_badge),
    ];
  });

  /** Whoever is no coach has no offer. */
  private readonly offer = loading(
    (uid) =>
      defer(() =>
        this.backend.get<{ angel?: AngelInfo }>(
          `${apiBaseUrl}/checkAngelInfo?uid=${encodeURIComponent(uid)}`,
        ),
      ).pipe(
        map(({ angel }) => angel),
        noneIfRefused(),
      ),
    this.uid,
  );
  /**
   * An empty object stands in while there is no offer, so the template can read its fields without
   * checking first.
   */
  protected readonly angelInfo = computed(() => this.offer.value() ?? {});

  /**
   * stepPhotos returns one photo per built-in one, so shown[index] exists for each step. With own
   * photos ['x', ''] the first step shows x, while the second and third keep the built-in
   * pictures, because an empty entry counts as missing.
   */
  protected readonly tutorial = computed(() => {
    const shown = stepPhotos(photos, this.settings().karvio_angel_step);
    return steps.map((step, index) => ({ ...step, photo: shown[index] }));
  });

  constructor() {
    addIcons({ chatbubbles, personOutline });
  }

  /**
   * The viewer is imported on the first tap, which keeps its code out of this page's own bundle.
   */
  protected checkImg(src: string): void {
    void this.sheets.open(
      () => import('../../ui/picture-viewer').then((m) => m.PictureViewer),
      { src },
      { size: 'page' },
    );
  }

  protected readonly toChat = oneAtATime(async () => {
    await this.chats.open(this.uid() ?? '', { action: 'invitation' });
  });
}
