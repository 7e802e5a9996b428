import { Component, computed, inject, input } from '@angular/core';
import { FormField, form, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { draftOf } from '../../ui/draft-of';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { PhotoField } from '../../ui/photo-field';
import { Placeholder } from '../../ui/placeholder';
import { GuildNotice } from '../guild-announcement/guild-notice';
import { GuildChanges } from '../guild-changes';
import { OpenGuild } from '../open-guild';
import { PictureLinks } from '../picture-links';

/** Writes a notice for the guild, or mends one. */
@Component({
  selector: 'app-guild-announcement-create',
  imports: [Field, Form, FormField, IonContent, PageHeader, PhotoField, Placeholder, Submit, TranslatePipe],
  template: `
    <ui-page-header
      [heading]="(isEdit() ? 'guild.Edit notice' : 'guild.New notice') | translate"
      (back)="back()"
    />
    <ion-content>
      <form class="column" [uiForm]="fields" [send]="send">
        @if (isEdit() && !loaded.value()) {
          <ui-placeholder
            nothing="ui.This is no longer here"
            [state]="loaded.state()"
            (again)="loaded.again()"
          />
        } @else {
          <div>
            <ui-photo-field [label]="'guild.Images' | translate" [formField]="fields.image" />
            @if (fields.image().value()) {
              <button type="button" class="link" (click)="delete()">
                {{ 'guild.Remove photo' | translate }}
              </button>
            }
          </div>
          <ui-field [label]="'guild.Title' | translate">
            <input [placeholder]="'guild.Enter Your Title' | translate" [formField]="fields.title" />
          </ui-field>
          <ui-field [label]="'guild.Content' | translate">
            <textarea
              rows="6"
              [placeholder]="'guild.Write something ...' | translate"
              [formField]="fields.description"
            ></textarea>
          </ui-field>
          @if (isEdit() || type() === 'new') {
            <button uiSubmit class="spot foot">
              {{ (isEdit() ? 'profile-edit.Update' : 'guild.Publish') | translate }}
            </button>
          }
        }
      </form>
    </ion-content>
  `,
})
export class ChinaGuildAnnouncementCreatePage {
  private readonly changes = inject(GuildChanges);
  private readonly dialogs = inject(Dialogs);
  private readonly links = inject(PictureLinks);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);

  readonly type = input('');
  /** The number of the notice to mend. */
  readonly id = input<string>();
  protected readonly isEdit = computed(() => this.type() === 'edit');

  protected readonly loaded = this.open.load<GuildNotice>(
    '/user/announcementDetail',
    (no) => ({ no }),
    computed(() => (this.isEdit() ? this.id() : undefined)),
  );
  private readonly stored = computed(() => {
    const { title = '', image = '', description = '' } = this.loaded.value() ?? {};
    return { title, image, description };
  });
  private readonly draft = draftOf(this.stored);
  protected readonly fields = form(this.draft, (path) => {
    const when = () => !this.isEdit();
    required(path.image, { when });
    required(path.title, { when });
    required(path.description, { when });
  });

  protected delete(): void {
    this.fields.image().value.set('');
  }

  protected readonly send = async () => {
    const isEdit = this.isEdit();
    this.dialogs.wait('swal.Please wait', isEdit ? 'swal.Updating notice' : 'swal.Publishing notice');
    const isSent = await (isEdit ? this.update() : this.create()).finally(() => this.dialogs.endWait());
    if (!isSent) return;
    this.dialogs.done('guild.Notice published');
    void this.back();
  };

  private create(): Promise<boolean> {
    return this.store('/user/announcementCreate', { guildid: this.open.ownNo() });
  }

  private update(): Promise<boolean> {
    return this.store('/user/announcementEdit', { no: this.id() }, this.id());
  }

  private async store(path: string, about: object, key?: string): Promise<boolean> {
    const image = await this.links.of(this.draft().image, key);
    if (image === undefined) return false;
    const { title, description } = this.draft();
    const body = { title, description, image, ...about };
    return !!(await this.changes.send(path, body, { needsYes: true }));
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs2/china-guild-announcement');
  }
}
