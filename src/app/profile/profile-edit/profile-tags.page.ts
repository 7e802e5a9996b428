/*
 * Shows the edition's hobbies as buttons that are switched on and off, and hands the choice back
 * to whoever opened the sheet. The choice starts from the input and is kept in a signal of its
 * own, so nothing reaches the caller before the sheet closes with it. The tags are computed from
 * that signal and the current language, and each tap replaces the list.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Languages } from '../../core/texts/languages';
import { Hobby, hobbies, hobbyText, isSameHobby } from '../../shared/people/hobbies';
import { PageHeader } from '../../ui/page-header';

/** What the guest likes. Closes with the choice; going back leaves it as it was. */
@Component({
  selector: 'app-profile-tags',
  imports: [IonContent, PageHeader, TranslatePipe],
  template: `
    <ui-page-header (back)="close()" />
    <ion-content>
      <div class="column">
        <header>
          <h1>{{ 'profile-tags.What do you love' | translate }}</h1>
          <p class="second">{{ 'profile-tags.Tap once on your favourite interest' | translate }}</p>
        </header>
        <div class="tags">
          @for (tag of tags(); track $index) {
            <button type="button" [attr.aria-pressed]="tag.isChosen" (click)="toggle(tag.hobby)">
              {{ tag.text }}
            </button>
          }
        </div>
      </div>
    </ion-content>
    <footer>
      <button type="button" class="spot" (click)="close(selected2())">
        {{ 'profile-tags.Save' | translate }}
      </button>
    </footer>
  `,
  styles: `
    header {
      text-align: center;
      text-wrap: balance;
    }
    p {
      margin-top: 8px;
    }
    .tags {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 10px;
    }
    .tags button {
      min-height: var(--touch);
      padding: 6px 16px;
      border: 1px solid var(--line);
      border-radius: 999px;
      background: var(--card);
      text-transform: capitalize;
    }
    .tags [aria-pressed='true'] {
      border-color: var(--accent);
      background: color-mix(in srgb, var(--accent) 22%, var(--card));
      font-weight: 600;
    }
    footer {
      padding: 12px var(--side) calc(16px + var(--ion-safe-area-bottom));
    }
    .spot {
      width: 100%;
      max-width: 520px;
      margin-inline: auto;
    }
  `,
})
export class ProfileTagsPage {
  private readonly languages = inject(Languages);
  private readonly all = hobbies(inject(Edition).is('china'));

  readonly hobby = input<Hobby[]>();
  /**
   * Called with the choice by the save button and with nothing by the header, which is how the
   * caller tells a saved empty list from going back.
   */
  readonly close = injectClose<Hobby[]>();
  /** Tags of earlier versions stay in it, though none is shown. */
  protected readonly selected2 = linkedSignal(() => this.hobby());

  protected readonly tags = computed(() =>
    this.all.map((hobby) => ({
      hobby,
      text: hobbyText(hobby, this.languages.current()),
      isChosen: !!this.selected2()?.some((chosen) => isSameHobby(chosen, hobby)),
    })),
  );

  protected toggle(hobby: Hobby): void {
    const chosen = this.selected2() ?? [];
    // Removes every match, so a hobby that is held twice goes with one tap.
    const others = chosen.filter((other) => !isSameHobby(other, hobby));
    // A shorter list means that the hobby was chosen and is now dropped; otherwise it is added at
    // the end. With A and B chosen, tapping B leaves A, and tapping C gives A, B, C. A new array
    // is set each time, because the signal would not notice a change within the old one, which may
    // also belong to the caller.
    this.selected2.set(others.length < chosen.length ? others : [...chosen, hobby]);
  }
}
