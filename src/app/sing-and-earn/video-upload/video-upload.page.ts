/*
 * Offers a file picker and hands the chosen file to the video host, then tells the outcome in a
 * toast. The busy flag spans the whole transfer: it disables the input and marks its label as busy
 * for assistive technology. Success and failure both end in the same cleanup, after which the
 * picker can be used again, and the page stays open either way.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { videocamOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { VideoHost } from '../video-host';

/** Stores a video that the house has asked for. */
@Component({
  selector: 'app-video-upload',
  imports: [IonContent, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'apply-form.upload' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <ui-placeholder icon="videocam-outline" nothing="apply-form.Which video" state="there">
          <label class="quiet" [attr.aria-busy]="isBusy()">
            {{ 'apply-form.video' | translate }}
            <input #chooser class="unseen" type="file" [disabled]="isBusy()" (change)="addVideo(chooser)" />
          </label>
        </ui-placeholder>
      </div>
    </ion-content>
  `,
})
export class VideoUploadPage {
  private readonly dialogs = inject(Dialogs);
  private readonly videos = inject(VideoHost);
  protected readonly back = injectClose(inject(Edition).tab('singearn'));
  protected readonly isBusy = signal(false);

  constructor() {
    addIcons({ videocamOutline });
  }

  protected async addVideo(chooser: HTMLInputElement): Promise<void> {
    // The list of files is null or empty when nothing was picked, and then nothing changes.
    const file = chooser.files?.[0];
    if (!file) return;
    this.isBusy.set(true);
    try {
      await this.videos.store(file);
      this.dialogs.toast({ message: 'swal.Success' });
    } catch {
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    } finally {
      this.isBusy.set(false);
      // The browser fires a change event only for a different selection, so without this reset the
      // same file could not be picked again after a failure.
      chooser.value = '';
    }
  }
}
