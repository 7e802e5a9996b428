/*
 * Lets the guest edit their profile in a form and choose which title to wear. The edition decides
 * which ProfileRecord stands behind the page; its stored values fill the draft, and the form edits
 * that same draft. An update hands a trimmed copy to the record and turns the outcome into a
 * message, and only a full save leads back. Hobbies are picked in a sheet and wait for the update,
 * while a title is worn at once.
 */
import { Component, ElementRef, computed, effect, inject, input } from '@angular/core';
import { FormField, apply, form, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, ban, logoFacebook, logoInstagram } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Languages } from '../../core/texts/languages';
import { translatedChoices } from '../../core/texts/translated-choices';
import { hobbyText } from '../../shared/people/hobbies';
import { nameRules } from '../../shared/people/name-rules';
import { ChoiceField } from '../../ui/choice-field';
import { DateField } from '../../ui/date-field';
import { draftOf } from '../../ui/draft-of';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { PhotoField } from '../../ui/photo-field';
import { ChinaRecord } from './china-record';
import { InternationalRecord } from './international-record';
import { ProfileRecord } from './profile-record';

/** What the guest tells others of themselves. */
@Component({
  selector: 'app-profile-edit',
  imports: [
    ChoiceField,
    DateField,
    Field,
    Form,
    FormField,
    IonContent,
    IonIcon,
    PageHeader,
    PhotoField,
    Submit,
    TranslatePipe,
  ],
  providers: [ChinaRecord, InternationalRecord],
  templateUrl: './profile-edit.page.html',
  styleUrl: './profile-edit.page.css',
})
export class ProfileEditPage {
  private readonly edition = inject(Edition);
  private readonly dialogs = inject(Dialogs);
  private readonly languages = inject(Languages);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(Sheets);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  /**
   * Both classes are provided, yet only the one asked for here is created, so the reload in
   * InternationalRecord's constructor does not run in the China edition.
   */
  protected readonly record = inject<ProfileRecord>(
    this.edition.is('china') ? ChinaRecord : InternationalRecord,
  );

  /** The part to bring into view: "ig", "fb" or "date". */
  readonly id = input<string>();

  private readonly draft = draftOf(this.record.stored);
  protected readonly fields = form(this.draft, (path) => {
    apply(path.name, nameRules);
    required(path.gender);
    required(path.dob);
  });
  protected readonly genders = translatedChoices(this.record.genders);
  protected readonly tags = computed(() =>
    this.draft().hobbies.map((hobby) => hobbyText(hobby, this.languages.current())),
  );

  constructor() {
    addIcons({ add, ban, logoFacebook, logoInstagram });
    effect((onCleanup) => {
      const id = this.id();
      // The search waits 100 ms, which gives the fields time to render. A new id, or leaving the
      // page, cancels a search that is still pending.
      const timer = setTimeout(() => {
        // Escaped, because the id may hold characters that mean something in a selector. Without
        // an id or a match nothing scrolls.
        const part = id && this.host.querySelector(`#${CSS.escape(id)}`);
        if (part) part.scrollIntoView({ behavior: 'smooth' });
      }, 100);
      onCleanup(() => clearTimeout(timer));
    });
  }

  /**
   * An arrow property, so that it keeps its "this" when it is passed on as a value.
   */
  readonly update = async () => {
    this.dialogs.wait('swal.Please wait', 'swal.We are updating your profile');
    const typed = this.draft();
    // A copy, so the field itself stays as typed while " Mei " is saved as "Mei".
    const draft = { ...typed, name: typed.name.trim() };
    // The wait ends whether the save resolves or rejects, and before a message about the outcome
    // opens.
    const saved = await this.record.save(draft).finally(() => this.dialogs.endWait());
    // Both 'not emptied' and 'nothing' keep the page open with the draft; after 'all' the way back
    // follows once the success message has resolved.
    if (saved === 'not emptied') {
      void this.dialogs.message({
        icon: 'warning',
        title: 'profile-edit.Not everything was saved',
        text: 'profile-edit.What you emptied is still on your profile. Write something else in its place.',
      });
    } else void this.tell(saved === 'all').then(() => saved === 'all' && this.back());
  };

  /**
   * Takes the function and not its promise, so that the change starts only inside the wrapped
   * action.
   */
  protected readonly useTitle = oneAtATime(async (wear: () => Promise<boolean>) => this.tell(await wear()));

  protected async chooseHobby(): Promise<void> {
    const page = () => import('./profile-tags.page').then((m) => m.ProfileTagsPage);
    const hobby = await this.sheets.open(page, { hobby: this.draft().hobbies }, { size: 'page' });
    // Leaving the sheet by its back button gives undefined and changes nothing, but an empty list
    // is truthy and so clears the hobbies.
    if (hobby) this.fields.hobbies().value.set(hobby);
  }

  protected back(): void {
    void goBack(this.nav, this.edition.is('china') ? 'china-tabs/china-profile' : 'tabs/profile');
  }

  private tell(isDone: boolean): Promise<void> {
    return this.dialogs.message(
      isDone
        ? { icon: 'success', title: 'swal.Success', text: 'swal.Profile updated' }
        : { icon: 'error', title: 'swal.Something Went Wrong' },
    );
  }
}
