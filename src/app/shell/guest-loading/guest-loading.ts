/*
 * Turns the words of `guestLoading$` into a scene, and the scene into a cover with a film on it.
 * While a scene is set the cover stands; its stage element starts the film, and the scene
 * "opening" plays the film's end and then tells the launch. The cover itself stays until a further
 * word clears the scene.
 */
import { Component, DestroyRef, ElementRef, effect, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { scan } from 'rxjs';
import { DataService, GuestLoadingStep as Word } from '../../core/session/data.service';
import { onBackButton } from '../../device/back-button';
import { Launch } from '../launch/launch';
import { LightFilm } from './light-film';

type Scene = 'taking' | 'opening' | undefined;

/** Lies over everything while a guest is let in. Only the launch, or the page that asked for it, takes it away. */
@Component({
  selector: 'app-guest-loading',
  imports: [TranslatePipe],
  template: `
    @if (scene()) {
      <div
        class="cover"
        animate.leave="leaving"
        role="progressbar"
        [attr.aria-label]="'swal.Please wait' | translate"
      >
        <div #stage class="stage"></div>
      </div>
    }
  `,
  styleUrl: './guest-loading.css',
})
export class GuestLoading {
  private readonly launch = inject(Launch);
  private readonly stage = viewChild<ElementRef<HTMLElement>>('stage');

  readonly scene = toSignal(inject(DataService).guestLoading$.pipe(scan(sceneAfter, undefined as Scene)));

  constructor() {
    const hold = () => undefined;
    inject(DestroyRef).onDestroy(onBackButton('cover', hold, () => !!this.scene()));
    let film: LightFilm | undefined;
    effect((onCleanup) => {
      const stage = this.stage()?.nativeElement;
      if (!stage) return;
      // From "taking" to "opening" the element stays the same, so one film lasts through both
      // scenes. It ends when the cover goes.
      film = new LightFilm(stage);
      onCleanup(() => film?.end());
    });
    effect(() => {
      // `open` also resolves where motion is reduced or the player failed to load, so the launch
      // is not kept waiting.
      if (this.scene() === 'opening') void film?.open().then(() => this.launch.lightIsOpen.next());
    });
  }
}

/** The light opens only where the overlay is up. */
function sceneAfter(scene: Scene, word: Word): Scene {
  if (word === 'guest_loading_show') return 'taking';
  // A dismissal with no scene up gives undefined, so no cover appears just to open.
  return word === 'guest_loading_dismiss' && scene ? 'opening' : undefined;
}
