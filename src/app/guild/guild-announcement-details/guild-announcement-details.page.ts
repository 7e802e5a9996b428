import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { routeUrl } from '../../core/navigation/route-url';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { PageMenu } from '../../ui/page-menu';
import { Placeholder } from '../../ui/placeholder';
import { GuildNotice } from '../guild-announcement/guild-notice';
import { GuildChanges } from '../guild-changes';
import { OpenGuild } from '../open-guild';
import { may } from '../rights';

/** One notice of the guild. */
@Component({
  selector: 'app-guild-announcement-details',
  imports: [FormattedText, IonContent, PageHeader, PageMenu, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'guild.Notices' | translate" (back)="back()">
      @if (mayEdit() && loaded.value()) {
        <ui-page-menu [label]="'guild.menu' | translate">
          <button type="button" (click)="edit()">{{ 'guild.Edit' | translate }}</button>
          <button type="button" (click)="delete()">{{ 'guild.Delete' | translate }}</button>
        </ui-page-menu>
      }
    </ui-page-header>
    <ion-content>
      @if (loaded.value(); as notice) {
        @if (notice.image) {
          <img [src]="notice.image" alt="" />
        }
        <div class="column">
          <ui-formatted-text [class.plain]="isPlain()" [html]="notice.description ?? ''" />
        </div>
      } @else {
        <div class="column">
          <ui-placeholder
            nothing="ui.This is no longer here"
            [state]="loaded.state()"
            (again)="loaded.again()"
          />
        </div>
      }
    </ion-content>
  `,
  styles: `
    img {
      display: block;
      width: 100%;
      max-height: 60vh;
      object-fit: cover;
    }
    .column {
      min-height: 0;
      padding-top: 20px;
    }
    .plain {
      white-space: pre-line;
    }
  `,
})
export class ChinaGuildAnnouncementDetailsPage {
  private readonly changes = inject(GuildChanges);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly onceHere = injectOnceHere();
  private readonly open = inject(OpenGuild);

  readonly id = input<string>();
  protected readonly loaded = this.open.load<GuildNotice>(
    '/user/announcementDetail',
    (no) => ({ no }),
    this.id,
    { verdict: 'ignored' },
  );
  /** Most are written on a phone; their lines end where the writer ended them. */
  protected readonly isPlain = computed(() => !/<[a-z]/i.test(this.loaded.value()?.description ?? ''));
  protected readonly mayEdit = computed(() => may(this.open.own(), 'createNotice'));

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-announcement');
  }

  protected edit(): void {
    const about = { id: this.id(), type: 'edit' };
    void this.nav.navigateForward(routeUrl('china-guild-announcement-create', about));
  }

  protected readonly delete = oneAtATime(async () => {
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'guild.Are you sure you want to delete this notice',
      yes: 'guild.Delete',
      no: 'guild.Keep it',
      grave: true,
    });
    if (!isSure) return;
    if (!(await this.changes.send('/user/announcementDelete', { no: this.id() }, { needsYes: true }))) return;
    this.dialogs.done('guild.Notice deleted');
    this.onceHere(() => this.back());
  });
}
