/*
 * Hosts the Profile tab and supplies the services its parts share. The providers choose the own
 * profile that suits the edition and give the page its own rounds, sheets and subscriptions, so
 * the cards inside it see the same data and the same clock. Signals derived from the country's
 * settings decide which sections appear. Fresh data arrives by two paths: a handler registered
 * with the rounds, and Ionic's hook on entering the view.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward, settingsOutline } from 'ionicons/icons';
import { appVersion } from '../../../environments/constants';
import { Edition, byEdition } from '../../core/edition';
import { Rounds } from '../../core/http/rounds';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { translatedChoices } from '../../core/texts/translated-choices';
import { Guest } from '../../core/user/guest';
import { guestLoader } from '../../core/user/guest-loader';
import { Standing } from '../../shared/people/standing';
import { GuestReward } from '../../shared/rewards/guest-reward';
import { Subscriptions } from '../../shared/subscriptions/subscriptions';
import { AccountOffer } from '../../ui/account-offer';
import { NameLine } from '../../ui/name-line';
import { Picture } from '../../ui/picture';
import { Segment } from '../../ui/segment';
import { CountKind } from '../person/person';
import { PersonCounts } from '../person/person-counts';
import { ChinaProfile } from './china-profile';
import { InternationalProfile } from './international-profile';
import { LevelCards } from './level-cards';
import { MembershipCard } from './membership-card';
import { NewsStrip } from './news-strip';
import { OwnProfile } from './own-profile';
import { ProfilePreview } from './preview';
import { ProfileWays } from './profile-ways';
import { SubscriptionCard } from './subscription-card';

/** The Profile tab: what the guest is and has, the ways to all of it, and how others see them. */
@Component({
  selector: 'app-profile2',
  imports: [
    AccountOffer,
    IonContent,
    IonHeader,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    IonToolbar,
    LevelCards,
    MembershipCard,
    NameLine,
    NewsStrip,
    PersonCounts,
    Picture,
    ProfilePreview,
    Segment,
    SubscriptionCard,
    TranslatePipe,
  ],
  providers: [
    ProfileWays,
    Rounds,
    Sheets,
    Subscriptions,
    byEdition(OwnProfile, { international: InternationalProfile, china: ChinaProfile }),
  ],
  templateUrl: './profile.page.html',
  styleUrl: './profile.page.css',
})
export class Profile2Page {
  private readonly edition = inject(Edition);
  private readonly sheets = inject(Sheets);
  private readonly guest = inject(Guest);
  private readonly subscriptions = inject(Subscriptions);
  protected readonly places = inject(Places);
  protected readonly profile = inject(OwnProfile);
  protected readonly reward = inject(GuestReward);
  protected readonly rounds = inject(Rounds);
  protected readonly standing = inject(Standing);
  protected readonly ways = inject(ProfileWays);

  protected readonly isChina = this.edition.is('china');
  protected readonly user = this.guest.user;
  /**
   * A template can reach members of its class but not imports, so the function is exposed here.
   */
  protected readonly isOn = isOn;
  protected readonly version = appVersion;

  /**
   * Holds the id of the chosen view and must match one of the ids in the choices below.
   */
  protected readonly tabs = signal('profile');
  protected readonly views = translatedChoices([
    ['profile', 'profile2.My Profile'],
    ['preview', 'profile2.Preview'],
  ]);

  /**
   * Stays a signal because the country's settings can arrive or change after the page is built.
   */
  protected readonly showsMembership = computed(() => isOn(this.guest.country().showMembership));
  protected readonly showsSubscription = computed(() => isOn(this.guest.country().show_new_subscription));
  /** China's own news, in a strip. */
  protected readonly news = computed(() => {
    // Outside China, or with showSubscription off, the list is empty. Otherwise an entry needs
    // both an active status and a horizontal picture: of three entries, one switched off and one
    // without url_hor, a single one remains. A missing list counts as empty.
    const { showSubscription, in_app_notification } = this.guest.country();
    if (!this.isChina || !isOn(showSubscription)) return [];
    return (in_app_notification ?? []).filter(({ status, url_hor }) => isOn(status) && url_hor);
  });

  /**
   * Runs once per page instance, while entering the view can happen many times; what must be
   * renewed on each visit belongs in ionViewWillEnter.
   */
  constructor() {
    addIcons({ chevronForward, settingsOutline });
    const loader = inject(guestLoader);
    // The stores bring what is new here.
    this.rounds.anew(() => {
      // Started without waiting, so the profile's own sources reload alongside the guest's record.
      // The loader's result is returned to the rounds.
      this.profile.lookAgain();
      return loader.loadUser(this.edition.country());
    });
  }

  /**
   * Ionic keeps a tab's page alive when the guest moves away, so coming back does not run the
   * constructor. The clock is set anew here because time-dependent parts, such as the membership's
   * expiry, read it instead of asking for the time themselves.
   */
  ionViewWillEnter(): void {
    this.rounds.now.set(Date.now());
    this.subscriptions.again();
    this.profile.lookAgain();
  }

  /**
   * Passes on which count was tapped, so the target page receives the kind along with the guest's
   * uid.
   */
  protected profileInfo(tabs: CountKind): void {
    void this.places.open('profile-info', { uid: this.guest.uid(), tabs });
  }

  /**
   * Imports the sheet on demand, which keeps its code out of the page's own bundle.
   */
  protected showSettings(): void {
    const sheet = () => import('./settings-sheet').then((m) => m.SettingsSheet);
    void this.sheets.open(sheet, {}, { size: 'page' });
  }
}
