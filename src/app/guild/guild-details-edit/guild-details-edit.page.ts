import { Component, computed, inject, input } from '@angular/core';
import { FormField, form, maxLength } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChinaDataService } from '../../core/session/china-data.service';
import { draftOf } from '../../ui/draft-of';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { PhotoField } from '../../ui/photo-field';
import { GuildChanges } from '../guild-changes';
import { OpenGuild } from '../open-guild';
import { PictureLinks } from '../picture-links';

/** The picture, name and introduction of a guild. */
@Component({
  selector: 'app-guild-details-edit',
  imports: [Field, Form, FormField, IonContent, PageHeader, PhotoField, Submit, TranslatePipe],
  template: `
    <ui-page-header [heading]="'guild.Edit Guild' | translate" (back)="back()" />
    <ion-content>
      <form class="column" [uiForm]="fields" [send]="save">
        <ui-photo-field
          [round]="true"
          [label]="'guild.Guild picture' | translate"
          [person]="fields.name().value()"
          [formField]="fields.photo"
        />
        <h2>{{ 'guild.About guild' | translate }}</h2>
        <ui-field [label]="'guild.Name' | translate"><input [formField]="fields.name" /></ui-field>
        <ui-field [label]="'guild.An introduction about the guild...' | translate">
          <textarea rows="3" [formField]="fields.description"></textarea>
        </ui-field>
        <!-- Sent before the record is there, an empty form would wipe it. -->
        <button uiSubmit class="spot foot" [busy]="!open.record().no">{{ 'guild.Save' | translate }}</button>
      </form>
    </ion-content>
  `,
})
export class ChinaGuildDetailsEditPage {
  private readonly changes = inject(GuildChanges);
  private readonly dialogs = inject(Dialogs);
  private readonly links = inject(PictureLinks);
  private readonly nav = inject(NavController);
  protected readonly open = inject(OpenGuild);
  private readonly store = inject(ChinaDataService);

  /** The number of the guild. */
  readonly id = input('');

  private readonly stored = computed(() => {
    const { name = '', description = '', photo = '' } = this.open.record();
    return { name, description, photo };
  });
  private readonly draft = draftOf(this.stored);
  protected readonly fields = form(this.draft, (path) => maxLength(path.description, 50));

  protected readonly save = async () => {
    this.dialogs.wait('swal.Please wait', 'swal.Updating profile');
    const isSaved = await this.send().finally(() => this.dialogs.endWait());
    if (!isSaved) return;
    this.dialogs.done('swal.Profile updated');
    void this.back();
  };

  private async send(): Promise<boolean> {
    const photo = await this.links.of(this.draft().photo, this.id());
    if (photo === undefined) return false;
    const { name, description } = this.draft();
    const authority = JSON.stringify(this.open.record().authority);
    const body = { no: this.id(), name, description, photo, authority };
    if (!(await this.changes.send('/user/GuildUpdateDetail', body, { needsYes: true }))) return false;
    this.store.updateGuildDetails({ ...this.open.record(), name, description, photo });
    return true;
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-details');
  }
}
