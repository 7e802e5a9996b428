/*
 * Collects a song and a singer name and sends them to the backend of the current edition. The
 * keyword from the address fills in the song name, and both fields must be filled. The reply
 * decides what follows: a refusal keeps the form open with a message, a request that never went
 * out keeps it open as well, and the rest leaves the page. Thanks are shown only when the backend
 * has accepted.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { FormField, form, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend, reasonOf } from '../../core/http/backend';
import { goBack } from '../../core/navigation/go-back';
import { injectOnceHere } from '../../core/navigation/still-here';
import { Dialogs } from '../../core/overlays/dialogs';
import { SongRequests } from '../../shared/songs/song-requests';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';

/** Asks the outlets for a song that the library lacks. */
@Component({
  selector: 'app-asksong',
  imports: [Field, Form, FormField, IonContent, PageHeader, Submit, TranslatePipe],
  template: `
    <ui-page-header [heading]="'asksong.SongRequest' | translate" (back)="back()" />
    <ion-content>
      <form class="column" [uiForm]="fields" [send]="submitRequest">
        <ui-field [label]="'asksong.Song Name' | translate">
          <input enterkeyhint="next" autocomplete="off" [formField]="fields.song" />
        </ui-field>
        <ui-field [label]="'asksong.Singer Name' | translate">
          <input enterkeyhint="send" autocomplete="off" [formField]="fields.singername" />
        </ui-field>
        <button uiSubmit class="spot foot">{{ 'asksong.Submit' | translate }}</button>
      </form>
    </ion-content>
  `,
})
export class AsksongPage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly onceHere = injectOnceHere();
  private readonly requests = inject(SongRequests);

  /** What the guest has looked for in vain. */
  readonly keyword = input('', { transform: (keyword?: string) => keyword ?? '' });

  /**
   * Writable, yet tied to the keyword: the guest can edit both fields, but a new keyword builds a
   * fresh object and so also empties the singer name.
   */
  private readonly wanted = linkedSignal(() => ({ song: this.keyword(), singername: '' }));
  protected readonly fields = form(this.wanted, (path) => {
    required(path.song, { message: 'swal.Song name is missing' });
    required(path.singername, { message: 'swal.Singer name is missing' });
  });

  protected readonly submitRequest = async () => {
    const isChina = this.edition.is('china');
    // The path and the extra fields must change together. Outside China the body carries two more
    // fields, sent as empty strings.
    const [path, more] = isChina
      ? ['/user/newSongRequest', {}]
      : ['/api/newSongRequest', { category: '', additionalRemark: '' }];
    const outcome = await this.backend.send(path, { ...this.wanted(), ...more });
    if (outcome.is === 'refused') {
      // Outside China this is false, and an empty message counts as none too, so the title falls
      // back to the translation key.
      const reason = isChina && outcome.reply.message;
      void this.dialogs.message({ icon: 'error', title: reason || 'swal.too many request' });
      return;
    }
    // A lost reply shows its reason in any case; whether the page closes depends on whether the
    // request was sent.
    if (outcome.is === 'lost') void this.dialogs.message({ icon: 'error', title: reasonOf(outcome) });
    // What the guest has written waits for the network.
    if (outcome.is === 'lost' && outcome.unsent) return;
    // The list of wishes, from which the guest may have come, shows the new one.
    if (isChina) this.requests.load().subscribe({ error: () => console.warn('The wishes did not load.') });
    // Reached with an accepted request and with one that was sent but whose reply got lost. The
    // latter leaves the page too, but stops before the thanks, since nobody has confirmed it.
    this.onceHere(() => this.back());
    if (outcome.is === 'lost') return;
    const thanks = isChina && outcome.reply.message;
    this.dialogs.done(thanks || 'swal.We have received your song request');
  };

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.tab('profile'));
  }
}
