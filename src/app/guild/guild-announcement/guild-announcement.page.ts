import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, chevronForward, megaphoneOutline } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { routeUrl } from '../../core/navigation/route-url';
import { oneAtATime } from '../../core/one-at-a-time';
import { soundRecords } from '../../core/records/sound-records';
import { DayPipe } from '../../core/texts/day';
import { plainText } from '../../core/texts/plain-text';
import { PageHeader } from '../../ui/page-header';
import { PageMenu } from '../../ui/page-menu';
import { Placeholder } from '../../ui/placeholder';
import { GuildChanges } from '../guild-changes';
import { GuildNo, OpenGuild } from '../open-guild';
import { may } from '../rights';
import { GuildNotice, newestFirst } from './guild-notice';

/** What the guest's guild has to tell its members. */
@Component({
  selector: 'app-guild-announcement',
  imports: [DayPipe, IonContent, IonIcon, PageHeader, PageMenu, Placeholder, TranslatePipe],
  templateUrl: './guild-announcement.page.html',
  styleUrl: './guild-announcement.page.css',
})
export class ChinaGuildAnnouncementPage {
  private readonly changes = inject(GuildChanges);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);

  protected readonly loaded = this.open.load<GuildNotice[]>(
    '/user/announcementList',
    (guildid) => ({ guildid }),
    this.open.ownNo,
  );
  /** Opened since the list was loaded. */
  private readonly seen = signal<readonly GuildNo[]>([]);
  protected readonly notices = computed(() =>
    newestFirst(soundRecords<GuildNotice>(this.loaded.value(), 'no')).map((notice) => ({
      ...notice,
      description: plainText(notice.description ?? ''),
      time: Number(notice.date),
      isNew: String(notice.read) === '0' && !this.seen().includes(notice.no),
    })),
  );
  protected readonly mayWrite = computed(() => may(this.open.own(), 'createNotice'));
  /** Nobody tells what the guest chose the last time. */
  protected readonly isMuted = signal(false);

  constructor() {
    addIcons({ add, chevronForward, megaphoneOutline });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs/china-profile');
  }

  protected create(): void {
    void this.nav.navigateForward(routeUrl('china-guild-announcement-create', { type: 'new' }));
  }

  protected toDetails(id: GuildNo): void {
    this.seen.update((all) => [...all, id]);
    void this.nav.navigateForward(routeUrl('china-guild-announcement-details', { id }));
  }

  protected readonly mute = oneAtATime(async () => {
    const mute = !this.isMuted();
    this.isMuted.set(mute);
    const body = { guildid: this.open.ownNo(), mute };
    if (!(await this.changes.send('/user/guildMuteAnnouncement', body))) this.isMuted.set(!mute);
  });
}
