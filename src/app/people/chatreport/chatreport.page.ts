/*
 * Collects a report about a person and sends it to the backend. The answers live in the report
 * signal, which the form edits and submit reads. The chosen reason decides whether the fields for
 * words and photos appear and whether words are required. The edition decides what two fields of
 * the request are called. Success leads back with a toast, while anything else leaves the page and
 * its entries in place.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { FormField, form, maxLength, minLength, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { Dialogs } from '../../core/overlays/dialogs';
import { Here } from '../../core/session/here';
import { translatedChoices } from '../../core/texts/translated-choices';
import { ChipField } from '../../ui/chip-field';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { PhotoStrip } from '../../ui/photo-strip';

/**
 * Each entry is both the value that the form stores and the end of a translation key, so 'spam'
 * shows chatreport.spam. 'others' is also compared by name further down; renamed only here, it
 * would no longer require words.
 */
const reasons = ['content', 'pretend', 'profile', 'harass', 'spam', 'others'];
/** What is not said in private. */
const guildReasons = ['content', 'pretend', 'profile', 'others'];

/** Tells the house of somebody who misbehaves. */
@Component({
  selector: 'app-chatreport',
  imports: [ChipField, Field, Form, FormField, IonContent, PageHeader, PhotoStrip, Submit, TranslatePipe],
  template: `
    <ui-page-header [heading]="'chatreport.report' | translate" (back)="places.back()" />
    <ion-content>
      <form class="column" [uiForm]="fields" [send]="submit">
        <ui-chip-field
          [label]="'chatreport.reason' | translate"
          [choices]="reasons()"
          [formField]="fields.reason"
        />
        @if (report().reason) {
          <ui-field [label]="'chatreport.desc' | translate">
            <textarea
              rows="4"
              [placeholder]="'chatreport.innerdesc' | translate"
              [formField]="fields.words"
            ></textarea>
          </ui-field>
          <ui-photo-strip [label]="'chatreport.upload' | translate" [formField]="fields.photos" />
        }
        <button uiSubmit class="spot foot">{{ 'chatreport.submit' | translate }}</button>
      </form>
    </ion-content>
  `,
})
export class ChatreportPage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly onceHere = injectOnceHere();
  private readonly isChina = inject(Edition).is('china');
  protected readonly places = inject(Places);

  readonly uid = input<string>();
  /** Somebody of the guest's guild. */
  readonly user = input<string>();

  private readonly all = translatedChoices(reasons.map((reason) => [reason, `chatreport.${reason}`]));
  /**
   * With a user given, 'harass' and 'spam' drop out and four of the six reasons remain. The
   * choices follow the input, so they are right even though it is set after the page is built.
   */
  protected readonly reasons = computed(() =>
    this.all().filter(({ value }) => !this.user() || guildReasons.includes(value)),
  );
  /**
   * The empty reason stands for "nothing chosen yet": it hides the other fields and fails the
   * first rule of the form.
   */
  protected readonly report = signal({ reason: '', words: '', photos: [] as string[] });
  private readonly needsWords = computed(() => this.report().reason === 'others');
  /**
   * Words may stay empty for any reason but 'others', yet are held to 200 characters in each case.
   * For the photos minLength counts the elements of the array, so an empty strip fails and one
   * photo is enough.
   */
  protected readonly fields = form(this.report, (path) => {
    required(path.reason, { message: 'tabs.Choose what is wrong' });
    required(path.words, { when: () => this.needsWords(), message: 'tabs.innerdesc' });
    maxLength(path.words, 200);
    minLength(path.photos, 1, { message: 'chatreport.A photo helps us to see what happened' });
  });

  protected readonly submit = async () => {
    const { reason, words, photos: picture } = this.report();
    // The same two values go out under either pair of names; the computed keys in the request
    // below pick them up.
    const [category, description] = this.isChina
      ? ['report_category', 'report_description']
      : ['remark', 'remark2'];
    // A guild member in user comes before uid. The reason is sent as its label and not as the
    // stored value, so it is looked up among the choices and goes out in the words that the guest
    // saw.
    const { is } = await this.backend.send(
      '/user/reportUser',
      {
        userid: this.user() ?? this.uid(),
        [category]: this.reasons().find(({ value }) => value === reason)?.label,
        [description]: words,
        picture,
        country: this.here.country,
      },
      { repeats: true, verdict: this.isChina ? 'needed' : 'optional' },
    );
    // A refused and a lost request end alike. Returning here skips the step back, so the guest can
    // send the same entries again.
    if (is !== 'accepted') {
      void this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
      return;
    }
    // The guest may have left while the request was running, so the step back goes through
    // onceHere and is not called directly. The toast does not depend on it.
    this.onceHere(() => this.places.back());
    this.dialogs.toast({
      message: 'swal.Submitted',
      icon: 'checkmark-circle',
      lasts: 3000,
      button: 'swal.Dismiss',
    });
  };
}
