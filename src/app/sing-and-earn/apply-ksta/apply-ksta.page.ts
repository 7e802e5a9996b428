/*
 * Lets a guest apply for the guild with a video and shows how an earlier application stands. The
 * application is loaded for the guest's uid, and status, word and mayApply are all derived from
 * it. A chosen video is stored first and only its link is kept for the sending. applyKSTAR then
 * passes through the policy, a confirmation, the sending and the telling of the outcome, in that
 * order.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { LiveValues } from '../../core/realtime/live-values';
import { Guest } from '../../core/user/guest';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { StageLight } from '../../ui/stage-light';
import { Applications } from '../applications';
import { VideoHost } from '../video-host';

interface KstarGuildApplication {
  no?: number;
  status?: string;
  remark?: string;
}

const words: Record<string, string> = {
  Pending: 'singearn.pending',
  Complete: 'singearn.successful',
  Rejected: 'singearn.reject',
};
const policy = () => import('./kstar-policy').then((m) => m.KstarPolicy);

/** The way into the guild of the best singers, with a video. */
@Component({
  selector: 'app-apply-ksta',
  imports: [FormattedText, IonContent, PageHeader, Placeholder, StageLight, TranslatePipe],
  templateUrl: './apply-ksta.page.html',
  styleUrl: './apply-ksta.page.css',
})
export class ApplyKstaPage {
  private readonly applications = inject(Applications);
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(Sheets);
  private readonly videos = inject(VideoHost);
  private readonly isChina = this.edition.is('china');
  protected readonly back = injectClose(this.edition.tab('singearn'));

  /**
   * EMPTY completes without a value, so in China this signal stays undefined and LiveValues is not
   * even injected.
   */
  private readonly ofAll = toSignal(
    this.isChina ? EMPTY : inject(LiveValues).at<{ desc_kstar?: string; tnc_kstar?: string }>('ksta'),
  );
  /**
   * The empty object stands in until texts arrive, so applyKSTAR can take tnc_kstar apart without
   * a check.
   */
  protected readonly texts = computed(() => (this.isChina ? this.guest.country().ksta : this.ofAll()) ?? {});

  protected readonly application = loading(
    (userid: string) => this.backend.read<KstarGuildApplication | undefined>('/getapplyguild', { userid }),
    this.guest.uid,
  );
  /**
   * An empty string means that the answer is not there yet, and new that it came without a status.
   * Keeping them apart stops mayApply from being true during loading.
   */
  protected readonly status = computed(() => {
    if (this.application.state() !== 'there') return '';
    return this.application.value()?.status || 'new';
  });
  /**
   * A status without an entry in words is shown as it came.
   */
  protected readonly word = computed(() => words[this.status()] ?? this.status());
  protected readonly mayApply = computed(() => ['new', 'Rejected'].includes(this.status()));

  protected readonly displayUrl = signal('');
  protected readonly isUploading = signal(false);
  /**
   * The signal itself goes to the policy sheet. Once it is true, a further try on this page skips
   * the sheet.
   */
  private readonly agrees = signal(false);

  protected async addVideo(chooser: HTMLInputElement): Promise<void> {
    const file = chooser.files?.[0];
    if (!file) return;
    this.isUploading.set(true);
    try {
      // The link is set only after the storing has succeeded, so a failure leaves an earlier
      // video's link in place.
      this.displayUrl.set(await this.videos.storeWithLink(file));
    } catch {
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    } finally {
      this.isUploading.set(false);
      // A file input reports no change when the same file is chosen again, so it is emptied after
      // success and failure alike.
      chooser.value = '';
    }
  }

  protected readonly applyKSTAR = oneAtATime(async () => {
    const { tnc_kstar: text } = this.texts();
    // A guest who has not agreed gets the sheet, and closing it without a yes ends the attempt
    // before anything is sent.
    if (!this.agrees() && !(await this.sheets.open(policy, { text, agrees: this.agrees }))) return;
    if (!(await this.applications.isSure())) return;
    // Without a video the link goes as null. A rejected application's number goes along, while a
    // first one has none.
    const body = {
      video_link: this.displayUrl() || null,
      no: this.application.value()?.no,
      userid: this.guest.uid(),
    };
    // An answer that says nothing against it is a yes.
    const outcome = await this.backend.send('/userupdateapplguild', body, {
      cover: true,
      verdict: 'optional',
    });
    // After a lost answer it is unclear whether the application arrived, so it is loaded again to
    // show how it really stands.
    if (outcome.is === 'lost') this.application.again();
    await this.applications.tell(outcome);
    // Only an accepted application leaves the page, and only after tell has finished; otherwise
    // the guest stays with the video's link.
    if (outcome.is === 'accepted') await this.nav.navigateRoot(this.edition.tab('singearn'));
  });
}
