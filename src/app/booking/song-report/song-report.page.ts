/*
 * Sends one report about the entry on stage, either about the song or about whoever sings it. The
 * input is parsed into a target, and its reportType decides the reasons offered, the endpoint and
 * the shape of the body. The form writes into one signal, which both body builders read at the
 * moment of sending. Confirming waits for the backend's verdict: a refusal leaves the guest on the
 * page, an acceptance leads away from it.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { FormField, form, maxLength, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { Dialogs } from '../../core/overlays/dialogs';
import { Here } from '../../core/session/here';
import { songReasons } from '../../shared/outlet/song-reasons';
import { ChipField } from '../../ui/chip-field';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PageHeader } from '../../ui/page-header';
import { PhotoStrip } from '../../ui/photo-strip';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { SongReportTarget, targetOf } from './song-report-target';

/**
 * Each code is sent as it stands or looked up under chatreport, so a new one needs a translation
 * there. 'others' is the code that makes the description mandatory.
 */
const singerReasons = ['content', 'pretend', 'profile', 'others'];

/** Reports the song on stage, or whoever sings it. */
@Component({
  selector: 'app-song-report',
  imports: [
    ChipField,
    Field,
    Form,
    FormField,
    IonContent,
    PageHeader,
    PhotoStrip,
    Picture,
    Placeholder,
    Submit,
    TranslatePipe,
  ],
  templateUrl: './song-report.page.html',
  styleUrl: './song-report.page.css',
})
export class SongReportPage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly onceHere = injectOnceHere();
  private readonly translate = inject(TranslateService);
  protected readonly places = inject(Places);

  /** The entry on stage, and what about it is reported. */
  readonly song = input(undefined, { transform: targetOf });

  protected readonly isAboutSinger = computed(() => this.song()?.reportType === 'singer');
  /**
   * The value is the code that goes into the form, the label its translation: 'pretend' for a
   * singer is looked up as chatreport.pretend, a song's reason under tabs.
   */
  protected readonly reasons = computed(() =>
    (this.isAboutSinger() ? singerReasons : songReasons).map((value) => ({
      value,
      label: String(this.translate.instant(`${this.isAboutSinger() ? 'chatreport' : 'tabs'}.${value}`)),
    })),
  );
  /** Whom of a duet it is about. */
  protected readonly singers = computed(() => {
    // Without a target the empty object leaves every name undefined, and the list is empty. It is
    // also empty for a song or a solo singer, so a choice of two exists only for a duet.
    const { singeruid, singer, picture, singeruid2, singer2, picture2 } = this.song() ?? {};
    if (!this.isAboutSinger() || !singeruid2) return [];
    return [
      { uid: singeruid, name: singer, picture },
      { uid: singeruid2, name: singer2, picture: picture2 },
    ];
  });
  /**
   * Starts with the first singer and may be set to the second. A new target puts it back: in a
   * duet of 7 and 9 it is 7 until 9 is chosen.
   */
  protected readonly selectedUserUid = linkedSignal(() => this.song()?.singeruid);

  protected readonly report = signal({ reason: '', desc: '' });
  protected readonly photo = signal<string[]>([]);
  /** The guest's own words are asked for. */
  protected readonly needsWords = computed(() => this.report().reason.toLowerCase() === 'others');
  /**
   * Edits go straight into the report signal. The description is required only under 'others', but
   * its limit of 200 characters holds for any reason.
   */
  protected readonly fields = form(this.report, (path) => {
    required(path.reason, { message: 'tabs.Choose what is wrong' });
    required(path.desc, { when: () => this.needsWords(), message: 'tabs.innerdesc' });
    maxLength(path.desc, 200);
  });

  /**
   * An arrow function in a property keeps its `this` when it is handed over as a value.
   */
  protected readonly confirm = async () => {
    const target = this.song();
    // An address that targetOf turned down ends here, before anything is sent.
    if (!target) return;
    const [path, body] = this.isAboutSinger() ? this.aboutSinger(target) : this.aboutSong(target);
    const { is } = await this.backend.send(path, body, { verdict: 'optional', repeats: true });
    if (is !== 'accepted') {
      // Nothing is cleared, so the guest can try again with what was already written.
      void this.dialogs.message({ icon: 'error', text: 'swal.Something Went Wrong' });
      return;
    }
    // Only the navigation hangs on onceHere; the confirmation below is shown whether or not that
    // callback runs.
    this.onceHere(() => (this.edition.is('china') ? this.places.back() : this.places.goHome()));
    this.dialogs.done('swal.Your problem has been reported to KARVIO');
  };

  private aboutSong({ song, singer, key, phone = '' }: SongReportTarget): [string, object] {
    // The description goes along only under 'others', so words typed before another reason was
    // chosen are not sent.
    const { reason, desc } = this.report();
    const body = {
      song,
      reason,
      location: this.here.location,
      remark2: this.needsWords() ? desc : undefined,
    };
    // This edition gets the common fields alone, without uid, name, phone or key.
    if (this.edition.is('china')) return ['/user/reportSong', body];
    // singers() offers no choice for a song, so the selected uid is still the one that belongs to
    // the name.
    return ['/newReport', { ...body, uid: this.selectedUserUid(), name: singer, phone, firebase_key: key }];
  }

  private aboutSinger({ key }: SongReportTarget): [string, object] {
    const { reason, desc } = this.report();
    // The remark is the translated text, not the code. For 'profile' remark and remark2 are the
    // same text; for 'others' remark2 holds the guest's own words.
    const remark: string = this.translate.instant(`chatreport.${reason}`);
    const body = {
      userid: this.selectedUserUid(),
      remark,
      remark2: this.needsWords() ? desc : remark,
      picture: this.photo(),
      country: this.here.country,
      firebase_key: key,
    };
    return ['/user/reportUser', body];
  }
}
