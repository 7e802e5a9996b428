/*
 * Loads the members and the number of waiting requests side by side, sorts the members by role and
 * narrows them by the keyword. Each stage is a computed signal over the one before, so a new
 * keyword runs the filter again but not the sorting. A tap on a member opens a sheet, and the word
 * it closes with decides what follows: another page, or a second sheet for the role.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward, helpCircleOutline, personAdd } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { routeUrl } from '../../core/navigation/route-url';
import { Sheets } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { isNamed } from '../../core/texts/is-named';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { MemberLine } from '../member-line';
import { OpenGuild } from '../open-guild';
import { GuildMember, byRole } from './guild-member';

/** Who is in the guild, the Guild Master first. */
@Component({
  selector: 'app-guild-members',
  imports: [IonContent, IonIcon, MemberLine, PageHeader, Placeholder, SearchField, TranslatePipe],
  templateUrl: './guild-members.page.html',
  styleUrl: './guild-members.page.css',
  providers: [Sheets],
})
export class ChinaGuildMembersPage {
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);
  private readonly sheets = inject(Sheets);

  protected readonly loaded = this.open.load<GuildMember[]>('/user/getGuildMember', (no) => ({ no }));
  private readonly waiting = this.open.load<{ requestnumber?: number }>(
    '/user/getGuildRequestNumber',
    (no) => ({ no }),
  );
  /**
   * Stays 0 as long as there is no value or the answer lacks the number.
   */
  protected readonly requests = computed(() => this.waiting.value()?.requestnumber ?? 0);
  /** The row of the requests stands above the members, who would move under the thumb. */
  protected readonly state = computed(() =>
    this.waiting.state() === 'loading' ? 'loading' : this.loaded.state(),
  );

  /**
   * Kept apart from `found` because the role sheet needs everybody: a search could hide the Guild
   * Master whom faultOf looks for.
   */
  private readonly members = computed(() => byRole(soundRecords<GuildMember>(this.loaded.value(), 'uid')));
  protected readonly keyword = signal('');
  /**
   * Empty while either load runs, so the members appear together with the row above them. If the
   * number of requests fails, the state follows the members alone and they still show.
   */
  protected readonly found = computed(() => {
    if (this.state() === 'loading') return [];
    const keyword = this.keyword();
    return this.members().filter(({ name }) => isNamed(name, keyword));
  });

  constructor() {
    addIcons({ chevronForward, helpCircleOutline, personAdd });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs/china-profile');
  }

  protected info(): void {
    void this.nav.navigateForward('china-guild-members-info');
  }

  protected request(): void {
    void this.nav.navigateForward('china-guild-members-requests');
  }

  /** The sheet closes with where the guest wants to go from there. */
  protected async showProfile(member: GuildMember): Promise<void> {
    // The sheet's code is fetched on the first tap. A result that is none of the four words, such
    // as undefined, ends here.
    const way = await this.sheets.open(() => import('./member-sheet').then((m) => m.MemberSheet), { member });
    if (way === 'profile') this.follow('china-chat-profile', { uid: member.uid });
    if (way === 'report') this.follow('china-guild-report', { user: member.uid });
    // This is the chat of the whole guild, so it takes the guild's number and not the member's
    // uid.
    if (way === 'chat') this.follow('china-globalchat-detail2', { type: 'guild', guildid: this.open.no() });
    if (way === 'role') {
      const members = this.members();
      await this.sheets.open(() => import('./role-sheet').then((m) => m.RoleSheet), { member, members });
    }
  }

  private follow(page: string, query: Parameters<typeof routeUrl>[1]): void {
    void this.nav.navigateForward(routeUrl(page, query));
  }
}
