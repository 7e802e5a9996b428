/*
 * Loads one award by its id and shows its picture, date and description, or a placeholder as long
 * as there is none. Everything on the page hangs on the one `award` signal, so the header, the
 * date and the share button appear and go together. Sharing checks the guest's right and then
 * rearranges the award into the content of a card, which opens as a sheet.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { FormattedText } from '../../ui/formatted-text';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { AwardTitle } from '../award-title';
import { GuildAchievement } from '../guild-milestone/milestones';
import { OpenGuild } from '../open-guild';
import { may } from '../rights';
import { timeOf } from '../time-of';

/** One award of the guild, and the event in which it was won. */
@Component({
  selector: 'app-guild-milestone-details',
  imports: [AwardTitle, DayPipe, FormattedText, PicturePage, Placeholder, TranslatePipe],
  template: `
    <ui-picture-page [picture]="award()?.photo" (back)="back()">
      @if (award(); as award) {
        <header>
          @if (award.photo_badge) {
            <img [src]="award.photo_badge" alt="" />
          }
          <div>
            <h1><app-award-title [award]="award" /></h1>
            <strong>{{ award.name }}</strong>
            <p class="second small-text">{{ 'guild.Achieved on' | translate }} {{ date() | day }}</p>
          </div>
        </header>
        <h2>{{ 'guild.Event Details' | translate }}</h2>
        <ui-formatted-text [html]="award.description ?? ''" />
      } @else {
        <ui-placeholder
          nothing="ui.This is no longer here"
          [state]="loaded.state()"
          (again)="loaded.again()"
        />
      }
      @if (award()) {
        <button foot type="button" class="spot" (click)="share()">{{ 'guild.Share' | translate }}</button>
      }
    </ui-picture-page>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      gap: 16px;
    }
    img {
      width: 88px;
    }
  `,
  providers: [Sheets],
})
export class ChinaGuildMilestoneDetailsPage {
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);
  private readonly sheets = inject(Sheets);

  readonly id = input<string>();
  /**
   * Gets the `id` signal itself and not its value, since an input has no value yet while the
   * fields are being set up.
   */
  protected readonly loaded = this.open.load<GuildAchievement>(
    '/user/getGuildAchievementByNo',
    (no) => ({ no }),
    this.id,
    { verdict: 'ignored' },
  );
  /**
   * The loader's own signal under a second name and not a copy, so what `loaded.again()` brings
   * shows here too.
   */
  protected readonly award = this.loaded.value;
  protected readonly date = computed(() => timeOf(this.award()?.time));

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-milestone');
  }

  /**
   * The button shows for everybody once there is an award. The right is checked on the tap, so a
   * guest without it is told why nothing is shared.
   */
  protected async share(): Promise<void> {
    if (!may(this.open.own(), 'shareAchievements')) {
      const text = 'guild.You do not have the authority to perform this action';
      await this.dialogs.message({ icon: 'error', text });
      return;
    }
    const award = this.award();
    // Without the empty object, taking the fields out of a missing award would throw. The award's
    // `photo_badge` becomes the card's `badge`, while `name` and `photo` together make up its
    // emblem.
    const { icon, icon_title: title, photo, photo_badge: badge, name } = award ?? {};
    const content = { icon, title, award, badge, emblem: { name, photo } };
    await this.sheets.open(() => import('../guild-card').then((m) => m.GuildCard), { content });
  }
}
