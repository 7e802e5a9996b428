/*
 * Shows what each guild role may do and lets the master change it. The open guild's record is the
 * source; `working` holds the columns being edited, `isChanged` compares the two, and `update`
 * sends the edited columns together with those not shown. Once the server has accepted them, the
 * store gets the same list and the page is left.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmark, medal, ribbon, shieldHalf, star } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { GuildRoleAuthority } from '../../core/records/guild';
import { ChinaDataService } from '../../core/session/china-data.service';
import { PageHeader } from '../../ui/page-header';
import { GuildChanges } from '../guild-changes';
import { OpenGuild } from '../open-guild';
import { Right, isMaster, permissions, roles } from '../rights';

/** Members have the last record, which nobody changes. */
const shown = 4;
const icons = ['medal', 'shield-half', 'star', 'ribbon'];

/** What each role may do. The Guild Master says it. */
@Component({
  selector: 'app-guild-members-info',
  imports: [IonContent, IonIcon, PageHeader, TranslatePipe],
  templateUrl: './guild-members-info.page.html',
  styleUrl: './guild-members-info.page.css',
})
export class ChinaGuildMembersInfoPage {
  private readonly changes = inject(GuildChanges);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);
  private readonly onceHere = injectOnceHere();
  private readonly store = inject(ChinaDataService);

  protected readonly permissions = permissions;
  protected readonly roles = roles.slice(0, shown);
  protected readonly icons = icons;
  protected readonly mayEdit = computed(() => isMaster(this.open.own()));

  private readonly loaded = computed(() => this.open.record().authority ?? []);
  /** The columns as they are ticked now. Once one has been changed, newer records leave them alone. */
  protected readonly working = linkedSignal<GuildRoleAuthority[], GuildRoleAuthority[]>({
    source: this.loaded,
    // Edits are detected against the record they started from, `last.source`, and not the new one;
    // otherwise any change from the server would pass for an edit. On the first run there is no
    // `last`, and the loaded columns are taken.
    computation: (loaded, last) =>
      last && differ(last.source, last.value) ? last.value : loaded.slice(0, shown),
  });
  /**
   * Compares with the newest record, so setting a tick back to its loaded value clears the change.
   */
  protected readonly isChanged = computed(() => differ(this.loaded(), this.working()));

  constructor() {
    addIcons({ checkmark, medal, ribbon, shieldHalf, star });
  }

  /**
   * Copies the list and the changed role instead of writing into them. The role objects are shared
   * with the loaded record, so a direct write would alter both sides and hide the change from
   * `differ`.
   */
  protected changePermission(key: Right, column: number, isTicked: boolean): void {
    this.working.update((columns) =>
      columns.map((role, place) => (place === column ? { ...role, [key]: isTicked } : role)),
    );
  }

  protected readonly update = oneAtATime(async () => {
    const guild = this.open.record();
    // Puts back the records cut off for display. With five loaded, four edited ones and the
    // untouched fifth are sent.
    const authority = [...this.working(), ...this.loaded().slice(shown)];
    const { no, name, description, photo } = guild;
    const body = { no, name, description, photo, authority: JSON.stringify(authority) };
    // After a failure the ticks stay as they are, ready for another try.
    if (!(await this.changes.send('/user/GuildUpdateDetail', body))) return;
    // The record is read again after the wait, so details that changed meanwhile are kept and only
    // the authority is replaced.
    this.store.updateGuildDetails({ ...this.open.record(), authority });
    await this.dialogs.message({ icon: 'success', title: 'swal.Success' });
    this.onceHere(() => this.back());
  });

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-members');
  }
}

/** Whether a column says anything else than it did. */
function differ(loaded: GuildRoleAuthority[], working: GuildRoleAuthority[]): boolean {
  // Goes by the working columns and the known permission keys, so loaded records beyond the shown
  // ones and other fields of a role do not count.
  return working.some((role, column) => permissions.some(({ key }) => role[key] !== loaded[column]?.[key]));
}
