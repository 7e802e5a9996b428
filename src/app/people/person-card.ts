/*
 * Draws one person as a card whose upper part is a button to their profile, with room below for
 * the buttons of whoever uses it. Everything shown derives from the single person input: the
 * gender icon, the name line, the place and the row of emblems. The emblems depend on the language
 * too, since titles have their pictures by language.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { female, location, male, maleFemale } from 'ionicons/icons';
import { isOn } from '../core/is-on';
import { Places } from '../core/navigation/places';
import { OnlineUserEntry } from '../core/records/people';
import { inLanguage } from '../core/texts/by-language';
import { Languages } from '../core/texts/languages';
import { Emblem, Emblems, levelEmblem } from '../ui/emblems';
import { NameLine } from '../ui/name-line';
import { Picture } from '../ui/picture';

/**
 * From the gender in a record to the name of an icon. A name added here must also be registered in
 * the constructor.
 */
const genders: Record<string, string> = { Female: 'female', Male: 'male' };

/** Somebody to meet: leads to their profile. What is projected stands below them. */
@Component({
  selector: 'app-person-card',
  imports: [Emblems, IonIcon, NameLine, Picture],
  template: `
    <button type="button" (click)="places.open('chat-profile', { uid: person().uid })">
      <span class="face">
        <ui-picture [src]="person().picture" [name]="person().name" />
        @if (person().gender !== undefined) {
          <ion-icon [name]="gender()" aria-hidden="true" />
        }
      </span>
      <span class="name">
        <ui-name-line [name]="person().name" [verified]="isOn(person().verifiedsing)" />
        <ui-emblems [emblems]="emblems()" />
        @if (person().location; as place) {
          <small class="one-line"><ion-icon name="location" aria-hidden="true" /> {{ place }}</small>
        }
      </span>
    </button>
    <div class="deeds"><ng-content /></div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    button {
      flex: 1;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 10px;
      padding: 18px 12px 12px;
    }
    .face {
      --size: 84px;
      position: relative;
    }
    .face ion-icon {
      position: absolute;
      right: -2px;
      bottom: 0;
      padding: 5px;
      border: 3px solid var(--card);
      border-radius: 50%;
      background: var(--raised);
      font-size: 0.875rem;
    }
    .name {
      --align: center;
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 4px;
      width: 100%;
      text-align: center;
      font-weight: 700;
    }
    small {
      font-size: var(--size-small);
      font-weight: 400;
      color: var(--text-2);
    }
    .deeds {
      display: flex;
      gap: 8px;
      padding: 0 12px 12px;
    }
    .deeds:empty {
      display: none;
    }
  `,
})
export class PersonCard {
  private readonly language = inject(Languages).current;
  protected readonly places = inject(Places);
  protected readonly isOn = isOn;

  /**
   * Required, so reading it before it is bound throws; that is why it is read in computed values
   * and the template, not in the constructor.
   */
  readonly person = input.required<OnlineUserEntry>();
  /**
   * 'Female' gives female, while 'Others' or an unknown word falls back to male-female. The
   * template leaves the icon out altogether if the gender is undefined.
   */
  protected readonly gender = computed(() => genders[this.person().gender ?? ''] ?? 'male-female');
  protected readonly emblems = computed((): Emblem[] => {
    const { badge, multi_title, titleobj, svip_badge, svip_level, user_level, user_level_badge } =
      this.person();
    // One source of titles wins: the badge, else multi_title unless it is empty, else titleobj.
    // The last may itself be missing, and the filter below then has to drop it.
    const titles = badge ? [badge] : multi_title?.length ? multi_title : [titleobj];
    // Titles come first, then SVIP, then the level. With no badge and two entries in multi_title,
    // one of them without a picture, one title emblem is left ahead of the levels.
    return [
      ...titles
        .map((title) => ({ picture: inLanguage(title, this.language()) }))
        .filter(({ picture }) => picture),
      ...levelEmblem('SVIP', svip_level, svip_badge),
      ...levelEmblem('LV.', user_level, user_level_badge),
    ];
  });

  constructor() {
    // The template finds maleFemale as male-female, the very name the fallback above returns.
    addIcons({ female, location, male, maleFemale });
  }
}
