/*
 * Lists the roles and gives the member the one that is tapped. A tap passes four gates in turn:
 * the guest must be the Guild Master, faultOf must find nothing, the guest must confirm, and the
 * server must accept. A gate that stays shut ends the run and leaves the sheet open for another
 * choice; after the last one the sheet closes.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { SheetHead } from '../../ui/sheet-head';
import { GuildChanges } from '../guild-changes';
import { OpenGuild } from '../open-guild';
import { isMaster, roles } from '../rights';
import { GuildMember, faultOf } from './guild-member';

/** The roles that a member can be given. Others than the Guild Master only see which one it is. */
@Component({
  selector: 'app-role-sheet',
  imports: [IonIcon, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'guild.Select role in guild' | translate" (closed)="close()">
        <p class="second one-line">{{ member().name }}</p>
      </ui-sheet-head>
      <div>
        @for (role of roles; track role) {
          <button type="button" [attr.aria-pressed]="role === member().role" (click)="setRole(role)">
            {{ 'guild.' + role | translate }}
            @if (role === member().role) {
              <ion-icon name="checkmark" aria-hidden="true" />
            }
          </button>
        }
      </div>
    </div>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: var(--row);
      border-top: 1px solid var(--line);
      font-weight: 600;
    }
    [aria-pressed='true'] {
      color: var(--accent);
    }
    ion-icon {
      font-size: 1.375rem;
    }
  `,
})
export class RoleSheet {
  private readonly changes = inject(GuildChanges);
  private readonly dialogs = inject(Dialogs);
  private readonly open = inject(OpenGuild);
  private readonly translate = inject(TranslateService);
  readonly close = injectClose();

  readonly member = input.required<GuildMember>();
  /**
   * Has to be the whole guild and not a filtered list, or faultOf could miss the other Guild
   * Master and refuse the change.
   */
  readonly members = input.required<GuildMember[]>();
  /**
   * The first four entries, so the order of `roles` decides what can be chosen here.
   */
  protected readonly roles = roles.slice(0, 4);

  constructor() {
    addIcons({ checkmark });
  }

  /**
   * A field and not a method, because oneAtATime gives back the function that the template calls.
   */
  protected readonly setRole = oneAtATime(async (role: string) => {
    if (!isMaster(this.open.own())) {
      const message = 'guild.You do not have the authority to perform this action';
      return this.dialogs.toast({ message, lasts: 3000 });
    }
    const { uid: userid, background } = this.member();
    // Looked up before the question, so nobody confirms a change that is then refused. If the only
    // Guild Master picks 'Deputy' for themselves, no other one is found and the fault is
    // 'guild.Must have a Guild Master'.
    const fault = faultOf(role, this.member(), this.members());
    if (fault) {
      await this.dialogs.message({ icon: 'warning', title: 'guild.Change Role', text: fault });
      return;
    }
    if (!(await this.isSure(role))) return;
    const body = { no: this.open.no(), role, background, userid };
    if (await this.changes.send('/user/GuildUpdateRole', body)) await this.close();
  });

  /**
   * Handing over the guild has its own, graver question, as it also costs the guest their role.
   * That branch passes plain keys. The other needs a name and a role inside its sentence, so it
   * translates the role first, puts it into the text and passes the finished sentence.
   */
  private isSure(role: string): Promise<boolean> {
    if (role === 'Guild Master')
      return this.dialogs.confirm({
        icon: 'warning',
        title: 'guild.Change Guild Master',
        text: 'guild.You will be demoted to Member',
        yes: 'guild.Hand over',
        no: 'swal.cancel',
        grave: true,
      });
    const about = { name: this.member().name, role: this.translate.instant(`guild.${role}`) };
    return this.dialogs.confirm({
      icon: 'warning',
      title: 'guild.Change Role',
      text: this.translate.instant('guild.New role', about),
      yes: 'guild.Change Role',
      no: 'swal.cancel',
    });
  }
}
