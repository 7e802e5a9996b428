/*
 * Builds the two sets of links on the profile, tiles and others, as plain entries with an icon, a
 * label, a visibility flag and an action. Country settings, edition and the guest's record set the
 * flags, and hidden entries are filtered out before a template sees them. Both sets are computed,
 * so a link comes or goes when those sources change. Most actions just open a page; the private
 * methods handle those that need a choice, data or a sheet first.
 */
import { Injectable, computed, inject } from '@angular/core';
import {
  bagHandleOutline,
  bookOutline,
  chatboxEllipsesOutline,
  diamondOutline,
  exitOutline,
  headsetOutline,
  locationOutline,
  megaphoneOutline,
  micOutline,
  musicalNotesOutline,
  peopleOutline,
  personAddOutline,
  qrCodeOutline,
  ribbonOutline,
  storefrontOutline,
  ticketOutline,
  walletOutline,
} from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { CopiedText } from '../../core/overlays/copied-text';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { LeaveOutlet } from '../../shared/outlet/leave-outlet';
import { Guest } from '../../core/user/guest';
import { openUrl } from '../../device/browser';

/** A way from the profile to somewhere else. */
interface Way {
  icon: string;
  label: string;
  /** What stands beside the label. */
  note?: string;
  /**
   * Settled when the list is computed; entries where this is false do not leave the class.
   */
  shown: boolean;
  /**
   * Runs on a tap, and its result is of no interest, hence unknown.
   */
  go(): unknown;
}

/** Where the profile leads, as the country and the guest's record have it. */
@Injectable()
export class ProfileWays {
  private readonly china = inject(ChinaDataService);
  private readonly copied = inject(CopiedText);
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly leaving = inject(LeaveOutlet);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);

  private readonly isChina = this.edition.is('china');
  private readonly account = this.data.SSOuserInfo.signal;
  private readonly settings = this.edition.store.appSettings.signal;

  /**
   * The order written here is the order shown. With earning on in China, the guild tile needs
   * showGuild as well; with earning off it shows regardless. Elsewhere showClan alone decides.
   */
  readonly tiles = computed(() => {
    const country = this.guest.country();
    const earns = isOn(country.sing_2_earn);
    // China always has its guilds, but where the programme's tiles take the room.
    const guilds = this.isChina ? !earns || isOn(country.showGuild) : isOn(country.showClan);
    const { membershipid } = this.guest.user();
    const isMember = this.isChina ? !!membershipid : membershipid !== null;
    return shown([
      way(storefrontOutline, 'profile2.market', () => this.places.openTab('singearn'), earns),
      way(walletOutline, 'profile2.wallet', () => this.places.open('package2')),
      way(bagHandleOutline, 'profile2.bag', () => this.places.open('marketplacereward')),
      way(peopleOutline, 'profile2.guild', () => this.toGuild(), guilds),
      way(qrCodeOutline, 'profile2.qr', () => this.showCode()),
      way(musicalNotesOutline, 'profile2.record', () => this.showSongs()),
      way(ribbonOutline, 'profile2.badge', () => this.places.open('badge'), isOn(country.showBadge)),
      way(
        diamondOutline,
        'profile2.subscription',
        () => this.places.open('my-subscribe'),
        isOn(country.showSubscription) || isMember,
      ),
    ]);
  });

  /**
   * Follows the same pattern as the tiles, with a note added to the ambassador's entry.
   */
  readonly others = computed(() => {
    const user = this.guest.user();
    const code = user.ambassadorcode;
    // The flag is kept per country, under a key made from the current one: for a country "XX" it
    // is ambassador_XX. An ambassador in one country is therefore not one in another.
    const isAmbassador = isOn(user[`ambassador_${this.here.country}`]);
    const refers = this.isChina || isOn(this.settings().enableReferral);
    // The ambassador's entry is spread from way() so that it can carry a note. A missing or empty
    // code shows as a dash, but the dash is not what gets copied.
    return shown([
      {
        ...way(
          megaphoneOutline,
          'profile2.Ambassador Code',
          () => this.copied.copy(code ?? ''),
          isAmbassador,
        ),
        note: code || '-',
      },
      way(personAddOutline, 'profile2.Referral code', () => this.places.open('referral'), refers),
      way(ticketOutline, 'profile2.Promo Code', () => this.places.open('code-enter')),
      way(bookOutline, 'profile2.App Tutorial', () => this.places.open('tutorial')),
      way(locationOutline, 'profile2.Address', () => this.places.open('address-list')),
      way(chatboxEllipsesOutline, 'profile2.App Feedback Form', () => this.writeFeedback(), !this.isChina),
      way(micOutline, 'profile2.Song Request', () => this.places.open('supticket')),
      way(exitOutline, 'profile2.Leave Branch', () => this.leaving.ask()),
      way(headsetOutline, 'profile2.Customer Support', () => this.places.open('customersupport')),
    ]);
  });

  /**
   * The editions keep the guild under different fields, guild_id and guildid. Without one, the
   * guest is led to the introduction, or in China to the list of guilds.
   */
  private toGuild(): void {
    const { guild_id, guildid } = this.guest.user();
    if (!this.isChina) {
      void (guild_id
        ? this.places.open('tabs2/guild-details', { id: guild_id })
        : this.places.open('guild-intro'));
    } else if (guildid) {
      // Must come before the navigation: the path carries no id, so the guild has to be in the
      // shared store by then.
      this.china.updateGuildID({ id: guildid, role: '', notino: null });
      this.places.follow('tabs2/china-guild-details');
    } else void this.places.open('guild-list');
  }

  /**
   * The page's code is loaded when the sheet is asked for. The details are read at that moment and
   * passed as plain values, so an open sheet does not follow later changes to the account.
   */
  private showCode(): void {
    const page = () => import('../qrcode/qrcode.page').then((m) => m.QrcodePage);
    const { firstName: name, thumbnail, email } = this.account();
    const userDetail = { uid: this.guest.uid(), name, thumbnail, email };
    void this.sheets.open(page, { userDetail }, { size: 'page' });
  }

  private showSongs(): void {
    const songs = () => import('../../results/song-history/song-history.page').then((m) => m.SongHistoryPage);
    void this.sheets.open(songs, {}, { size: 'page' });
  }

  /**
   * The link lives in the realtime database, so it can change without a new build. A failed read
   * becomes null and ends in the same message as a missing link.
   */
  private async writeFeedback(): Promise<void> {
    const uncover = this.dialogs.load('swal.Please wait');
    const form = await this.database.get<{ link?: string }>(dbPath('appFeedback')).catch(() => null);
    // Lifts the waiting dialog before the browser or the error message opens. The catch above
    // makes sure this line is reached when the read fails.
    uncover();
    if (form?.link) await openUrl(form.link);
    else await this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
  }
}

/**
 * An entry is visible unless told otherwise, so links without a condition can omit the last
 * argument.
 */
function way(icon: string, label: string, go: () => unknown, isShown = true): Way {
  return { icon, label, go, shown: isShown };
}

/**
 * Keeps the order of the entries. Standing below the class does no harm, since it is first called
 * when an instance computes its lists.
 */
const shown = (ways: Way[]) => ways.filter((one) => one.shown);
