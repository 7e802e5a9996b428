/*
 * Lets the guest take a photo of a document, stores it at once and offers the link as its value.
 * During the storing, taken holds the new picture for the box and share tells how much has been
 * sent. Success moves the box on to the stored link. After a failure the picture stays in taken,
 * so the next tap sends the same one again, while takeAnother() asks for a new one. isBusy can be
 * read from outside, so a form can tell that a photo is still on its way.
 */
import { PercentPipe } from '@angular/common';
import { Component, inject, input, model, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cameraOutline, expandOutline } from 'ionicons/icons';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { Sheets } from '../core/overlays/sheets';
import { Photos } from '../core/photos/photos';
import { Guest } from '../core/user/guest';
import { Fault } from '../ui/fault';

/**
 * Loaded only when a guest enlarges the example.
 */
const viewer = () => import('../ui/picture-viewer').then((m) => m.PictureViewer);

/** A photo of a document. It is stored at once; the value is its address. */
@Component({
  selector: 'app-document-photo',
  imports: [Fault, IonIcon, PercentPipe, TranslatePipe],
  template: `
    <p class="label">{{ label() }}</p>
    <div class="row">
      <button
        type="button"
        class="box"
        [attr.aria-busy]="isBusy()"
        [disabled]="isBusy() || disabled()"
        (click)="take()"
      >
        <span class="unseen">{{ label() }}</span>
        @if (taken() || value(); as picture) {
          <img [src]="picture" alt="" />
          @if (isBusy()) {
            <b class="figures">{{ share() | percent }}</b>
          } @else {
            <b>{{ (taken() ? 'ui.Try again' : 'apply-form2.Change') | translate }}</b>
          }
        } @else {
          @if (sample(); as sample) {
            <img class="sample" [src]="'assets/papers/' + sample + '.svg'" alt="" />
          } @else {
            <ion-icon name="camera-outline" aria-hidden="true" />
          }
          {{ 'apply-form2.Upload Photo' | translate }}
        }
      </button>
      @if (example(); as example) {
        <button type="button" class="example" (click)="zoom(example)">
          <img [src]="example" alt="" />
          <span>{{ 'apply-form2.Photo Example' | translate }}</span>
          <ion-icon name="expand-outline" aria-hidden="true" />
        </button>
      }
    </div>
    @if (taken() && !isBusy()) {
      <button type="button" class="link" (click)="takeAnother()">
        {{ 'apply-form2.Change' | translate }}
      </button>
    }
    <p class="small-text second">{{ 'apply-form2.Max upload file size: 10 MB' | translate }}</p>
    <ui-fault [label]="label()" />
  `,
  styles: `
    :host {
      display: grid;
      gap: 6px;
    }
    .row {
      display: flex;
      gap: 10px;
    }
    .link {
      justify-self: start;
    }
    .row button {
      position: relative;
      display: grid;
      place-content: center;
      justify-items: center;
      gap: 6px;
      height: 132px;
      border-radius: var(--corner-m);
      overflow: hidden;
      font-weight: 600;
      color: var(--text-2);
    }
    .box {
      flex: 2;
      border: 1px dashed var(--line);
      background: var(--card);
    }
    .box > ion-icon {
      font-size: 1.75rem;
    }
    .example {
      flex: 1;
      font-size: 0.75rem;
    }
    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .sample {
      position: static;
      height: 72px;
      object-fit: contain;
    }
    b,
    .example span {
      position: absolute;
      right: 8px;
      bottom: 8px;
      left: 8px;
      padding: 4px 8px;
      border-radius: 999px;
      background: color-mix(in srgb, var(--room) 75%, transparent);
      font-size: 0.75rem;
      color: var(--text);
    }
    .example ion-icon {
      position: absolute;
      top: 8px;
      right: 8px;
      font-size: 1.125rem;
      color: var(--text);
    }
  `,
})
export class DocumentPhoto {
  private readonly dialogs = inject(Dialogs);
  private readonly photos = inject(Photos);
  private readonly sheets = inject(Sheets);
  /**
   * Called at each storing rather than once here, so the photo goes under the guest of that
   * moment.
   */
  private readonly uid = inject(Guest).uid;

  /**
   * Written here only after a photo has been stored, so an earlier link outlives a failed or
   * abandoned change.
   */
  readonly value = model('');
  readonly label = input('');
  readonly disabled = input(false);
  /** Drawn in the empty box. */
  readonly sample = input<'front' | 'back' | 'selfie' | 'bank'>();
  /** A photo to go by, beside the box. */
  readonly example = input<string>();
  readonly isBusy = signal(false);
  /** The new photo, until it is stored, and how much of it has got out. */
  protected readonly taken = signal('');
  protected readonly share = signal(0);

  constructor() {
    addIcons({ cameraOutline, expandOutline });
  }

  /**
   * What taken holds decides the way: a photo left from a failed try is sent again without asking
   * for another, which is when the box reads "Try again". Otherwise the guest is asked for one.
   */
  protected readonly take = oneAtATime(async () => {
    // The guest has changed their mind, or was told that the photo is too large.
    const photo = this.taken() || (await this.photos.take({ longest: 2400 }).catch(() => ''));
    // Nothing has been changed up to here, so backing out leaves the earlier picture and its link
    // in place.
    if (!photo) return;
    this.taken.set(photo);
    // Otherwise a second try would start by showing the percentage at which the last one stopped.
    this.share.set(0);
    this.isBusy.set(true);
    try {
      // share.set goes along as the listener for progress. The template writes the share as a
      // percentage, so it has to run from 0 to 1: 0.4 shows as 40%.
      this.value.set((await this.photos.store(photo, this.uid(), this.share.set)).link);
      // Reached only when the storing has worked; from here on the box shows the picture behind
      // value.
      this.taken.set('');
    } catch {
      // Neither value nor taken is touched, which is what makes another try possible.
      this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    } finally {
      // Needed after success and failure alike, or the box would stay disabled.
      this.isBusy.set(false);
    }
  });

  protected takeAnother(): void {
    // Has to come first, since take() would otherwise send the old photo again. If the guest then
    // backs out, the box returns to the stored picture, if there is one.
    this.taken.set('');
    void this.take();
  }

  protected zoom(src: string): void {
    void this.sheets.open(viewer, { src }, { size: 'page' });
  }
}
