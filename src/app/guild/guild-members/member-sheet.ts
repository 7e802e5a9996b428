/*
 * Shows one member and works out what the guest may do with them from their rights, their own uid
 * and the people they follow. Following acts in place and leaves the sheet open, while a removal
 * closes it once it has worked. For the rest the sheet closes with a word, and the page that
 * opened it does the navigating.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { Follows } from '../../shared/people/follows';
import { Gem } from '../../ui/gem';
import { Point } from '../../ui/point';
import { SheetHead } from '../../ui/sheet-head';
import { GuildChanges } from '../guild-changes';
import { MemberLine } from '../member-line';
import { OpenGuild } from '../open-guild';
import { may } from '../rights';
import { timeOf } from '../time-of';
import { GuildMember } from './guild-member';

/** A member of the guild, and what the guest may do with them. Closes with the way that the guest takes from here. */
@Component({
  selector: 'app-member-sheet',
  imports: [DayPipe, DecimalPipe, Gem, IonIcon, MemberLine, Point, SheetHead, TranslatePipe],
  templateUrl: './member-sheet.html',
  styleUrl: './member-sheet.css',
})
export class MemberSheet {
  private readonly changes = inject(GuildChanges);
  private readonly follows = inject(Follows);
  private readonly open = inject(OpenGuild);
  /**
   * The page compares these words one by one, so a new one needs its branch there too. Closing
   * without a word leads nowhere.
   */
  readonly close = injectClose<'profile' | 'chat' | 'report' | 'role'>();

  readonly member = input.required<GuildMember>();

  protected readonly joined = computed(() => timeOf(this.member().joindate));
  protected readonly isSelf = computed(() => this.member().uid === this.open.user().uid);
  protected readonly isFollowed = computed(() => this.follows.includes(this.member().uid));
  /**
   * Either right is enough to see the role, but the role sheet lets only the Guild Master change
   * it.
   */
  protected readonly seesRole = computed(
    () => may(this.open.own(), 'promoteMembers') || may(this.open.own(), 'demoteMembers'),
  );
  protected readonly mayExpel = computed(() => may(this.open.own(), 'expelMembers') && !this.isSelf());

  constructor() {
    addIcons({ chevronForward });
  }

  protected follow(): void {
    void this.follows.toggle(this.member());
  }

  /**
   * The sheet stays open when the removal fails, so it can be tried again.
   */
  protected async toRemove(userid: string): Promise<void> {
    if (await this.changes.send('/user/removeGuild', { guildid: this.open.no(), userid })) await this.close();
  }
}
