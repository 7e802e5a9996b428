/*
 * Loads one purchase and draws its way from the request to completion as four steps. The item's
 * `statusnum` is the only measure of progress: `reached` makes a number of it, and the template
 * compares it with the `no` of each step to mark it, fill its line and show its text. The last
 * step shows its text from the start, so the goal can be seen. The dates come from the item too,
 * but do not decide what counts as reached.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { call, checkmark, construct, paperPlane } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { soundRecords } from '../../core/records/sound-records';
import { DayPipe } from '../../core/texts/day';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { GuildCollectionItem } from '../guild-milestone/milestones';
import { OpenGuild } from '../open-guild';
import { timeOf } from '../time-of';

/** How far a theme or a gift for the guild is. The newest step stands on top. */
@Component({
  selector: 'app-guild-theme-status',
  imports: [DayPipe, IonIcon, PicturePage, Placeholder, TranslatePipe],
  template: `
    <ui-picture-page [picture]="item()?.thumbnail" (back)="back()">
      @if (item(); as item) {
        <h1>{{ item.title }}</h1>
        <h2>{{ 'guild.Progression' | translate }}</h2>
        <ol>
          @for (step of steps(); track step.no) {
            <li
              [class.reached]="reached() >= step.no"
              [attr.aria-current]="reached() === step.no ? 'step' : null"
            >
              <i><ion-icon [name]="step.icon" aria-hidden="true" /></i>
              @if (reached() >= step.no || step.no === 3) {
                <span>
                  {{ step.text | translate }}
                  <small class="figures">{{ step.date | day }}</small>
                </span>
              }
            </li>
          }
        </ol>
      } @else {
        <ui-placeholder
          nothing="ui.This is no longer here"
          [state]="loaded.state()"
          (again)="loaded.again()"
        />
      }
    </ui-picture-page>
  `,
  styles: `
    li {
      position: relative;
      display: flex;
      align-items: center;
      gap: 16px;
      min-height: 84px;
      color: var(--text-2);
    }
    /* To the step before. */
    li:not(:last-child)::after {
      content: '';
      position: absolute;
      top: 66px;
      left: 23px;
      height: 36px;
      border-left: 2px dashed var(--text-3);
    }
    li.reached::after {
      border-left-style: solid !important;
    }
    i {
      flex: none;
      display: grid;
      place-items: center;
      width: 48px;
      height: 48px;
      border: 2px solid var(--text-3);
      border-radius: 50%;
      font-size: 1.375rem;
    }
    span {
      display: grid;
      font-weight: 600;
    }
    small {
      font-weight: 400;
    }
    [aria-current] {
      color: var(--text);
    }
    [aria-current] i {
      border-color: transparent;
      background: var(--spotlight);
    }
  `,
})
export class ChinaGuildThemeStatusPage {
  private readonly nav = inject(NavController);

  readonly id = input<string>();
  /**
   * Has to stand below `id`, because fields are set up in order and `this.id` would still be
   * undefined above it.
   */
  protected readonly loaded = inject(OpenGuild).load<GuildCollectionItem[]>(
    '/user/getGuildPurchasedVoucherDetail',
    (no) => ({ no }),
    this.id,
  );
  /**
   * The answer is a list even for one purchase, so the first record is taken. An empty list gives
   * undefined, and the placeholder shows.
   */
  protected readonly item = computed(() => soundRecords<GuildCollectionItem>(this.loaded.value())[0]);
  /**
   * Without a status the result is -1, below every step, so none is marked; 0 would already mark
   * the request as submitted. The text '2' becomes 2: steps 0, 1 and 2 are reached and 2 is the
   * current one. A text that is no number gives NaN, which reaches nothing.
   */
  protected readonly reached = computed(() => Number(this.item()?.statusnum ?? -1));
  /**
   * The order here is the order on the page, and the dashed lines rely on it: each one leads down
   * to the step before.
   */
  protected readonly steps = computed(() => {
    const { process_date, pending_date, submitted_date } = this.item() ?? {};
    // Step 3 has no date because the item carries none for its completion.
    return [
      { no: 3, icon: 'checkmark', text: 'guild.Complete', date: undefined },
      { no: 2, icon: 'construct', text: 'guild.Work in Progress', date: timeOf(process_date) },
      {
        no: 1,
        icon: 'call',
        text: 'guild.Contact by KARVIO Customer Support',
        date: timeOf(pending_date),
      },
      { no: 0, icon: 'paper-plane', text: 'guild.Request submitted on', date: timeOf(submitted_date) },
    ];
  });

  /**
   * The icons are registered in camel case but looked up with dashes, so `paperPlane` serves the
   * step that names 'paper-plane'. A step with a new icon needs it added here as well.
   */
  constructor() {
    addIcons({ call, checkmark, construct, paperPlane });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-milestone');
  }
}
