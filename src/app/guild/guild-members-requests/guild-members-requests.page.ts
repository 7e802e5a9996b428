/*
 * Loads the requests to join the guild and shows each with the buttons to decline or accept it. A
 * tap goes to answer(), which checks the guest's right, sends the decision and, once that has
 * worked, notes the number in the answered signal. The computed list depends on both the loaded
 * value and that signal, so the row goes away at once, without another load. The loaded value
 * itself is never changed here.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { people } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { soundRecords } from '../../core/records/sound-records';
import { AgePipe } from '../../core/texts/age';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { GuildChanges } from '../guild-changes';
import { MemberLine } from '../member-line';
import { OpenGuild } from '../open-guild';
import { may } from '../rights';
import { timeOf } from '../time-of';

interface GuildJoinRequest {
  no: number;
  name?: string;
  picture?: string;
  titleobj?: string | null;
  svip?: number;
  svip_badge?: string;
  date: number | string;
}

/** Who asks to join the guild. */
@Component({
  selector: 'app-guild-members-requests',
  imports: [AgePipe, IonContent, MemberLine, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'guild.Member Request' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        @for (request of requests(); track request.no) {
          <article>
            <app-member-line [member]="request" [title]="request.titleobj">
              @if (request.time; as time) {
                {{ time | age: now }}
              }
            </app-member-line>
            <div>
              <button type="button" class="quiet small" (click)="answer('Decline', request.no)">
                {{ 'guild.Decline' | translate }}
              </button>
              <button type="button" class="spot small" (click)="answer('Accept', request.no)">
                {{ 'guild.Accept' | translate }}
              </button>
            </div>
          </article>
        } @empty {
          <ui-placeholder
            icon="people"
            nothing="guild.No request found"
            [state]="loaded.state()"
            [rows]="1"
            (again)="loaded.again()"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    article {
      display: grid;
      gap: 12px;
      padding-bottom: 18px;
      border-bottom: 1px solid var(--line);
    }
    div:not(.column) {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 10px;
    }
  `,
})
export class ChinaGuildMembersRequestsPage {
  private readonly changes = inject(GuildChanges);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);

  protected readonly loaded = this.open.load<GuildJoinRequest[]>('/user/getGuildRequestList', (no) => ({
    no,
  }));
  /** Answered, though a list that was on its way may still have them. */
  private readonly answered = signal<readonly number[]>([]);
  /**
   * Leaves out the answered numbers first, then adds `time` for the template, which shows an age
   * only where `time` is truthy. With 4, 7 and 9 loaded and 7 answered, the rows of 4 and 9
   * remain. Since the answered numbers outlive a reload, an older list cannot bring 7 back.
   */
  protected readonly requests = computed(() =>
    soundRecords<GuildJoinRequest>(this.loaded.value(), 'no')
      .filter(({ no }) => !this.answered().includes(no))
      .map((request) => ({ ...request, time: timeOf(request.date) })),
  );
  /**
   * Taken once, so all ages count from the same moment and the binding does not change between two
   * checks of the template. The ages stand still while the page is open.
   */
  protected readonly now = Date.now();

  constructor() {
    addIcons({ people });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-members');
  }

  /**
   * The word becomes part of the path: 'Accept' leads to /user/guildAcceptRequest. The number is
   * noted only after send() gives a truthy result, so a request that failed keeps its row and can
   * be answered again. The update builds a new array because a signal that gets the same array
   * back tells nobody.
   */
  protected async answer(answer: 'Accept' | 'Decline', no: number): Promise<void> {
    if (!may(this.open.own(), 'acceptApplication')) {
      const text = 'guild.You do not have the authority to perform this action';
      await this.dialogs.message({ icon: 'error', text });
    } else if (await this.changes.send(`/user/guild${answer}Request`, { no }))
      this.answered.update((all) => [...all, no]);
  }
}
