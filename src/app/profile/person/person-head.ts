/*
 * Draws the top of a profile from one `person` input: cover, picture, name, counts, text and
 * links. A single `show` signal opens both the long text and, in the China edition, the links, so
 * one button serves the two. Elsewhere the links are in view from the start and the button appears
 * for a long text alone. Taps on the picture or a link leave through `Sheets` and `openUrl`.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { logoFacebook, logoInstagram } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Sheets } from '../../core/overlays/sheets';
import { openUrl } from '../../device/browser';
import { NameLine } from '../../ui/name-line';
import { Picture } from '../../ui/picture';
import { Person } from './person';
import { PersonCounts } from './person-counts';

/** So many letters may need more than two lines. */
const longText = 20;

/** Who somebody is, as others see it. */
@Component({
  selector: 'app-person-head',
  imports: [IonIcon, NameLine, PersonCounts, Picture, TranslatePipe],
  template: `
    <div class="cover" [style.background-image]="cover()">
      <button
        type="button"
        class="face"
        [attr.aria-label]="'chat-profile.Show the picture' | translate"
        [disabled]="!person().picture"
        (click)="showPicture()"
      >
        <ui-picture [src]="person().picture" [name]="person().name" />
      </button>
      @if (person().ornaments.length) {
        <span class="ornaments">
          @for (ornament of person().ornaments; track ornament) {
            <img [src]="ornament" alt="" />
          }
        </span>
      }
    </div>
    <div class="who">
      <ui-name-line
        [name]="person().name || '-'"
        [verified]="person().verified"
        [emblems]="person().emblems"
      />
    </div>
    <app-person-counts [counts]="person().counts" />
    @if (person().about) {
      <p class="about" [class.two-lines]="!show() && isLong()">{{ person().about }}</p>
    }
    @if (hasLinks() && (show() || !isChina)) {
      <p class="links">
        <span class="second">{{ 'chat-profile.About me' | translate }}</span>
        @if (person().instagram; as name) {
          <button type="button" class="round" aria-label="Instagram" (click)="visit(instagram, name)">
            <ion-icon name="logo-instagram" aria-hidden="true" />
          </button>
        }
        @if (person().facebook; as name) {
          <button type="button" class="round" aria-label="Facebook" (click)="visit(facebook, name)">
            <ion-icon name="logo-facebook" aria-hidden="true" />
          </button>
        }
      </p>
    }
    @if (isLong() || (hasLinks() && isChina)) {
      <button type="button" class="link" [attr.aria-expanded]="show()" (click)="show.set(!show())">
        {{ (show() ? 'chat-profile.less' : 'chat-profile.more') | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
    }
    .cover {
      position: relative;
      display: grid;
      justify-items: center;
      margin-inline: calc(-1 * var(--side));
      padding: calc(20px + var(--under-head, 0px)) var(--side) 8px;
      background: center / cover no-repeat;
    }
    .face {
      --size: 112px;
      border-radius: 50%;
      box-shadow:
        0 0 0 4px var(--room),
        0 0 0 6px var(--accent),
        0 0 60px -6px var(--spot-from);
    }
    .ornaments {
      position: relative;
      display: flex;
      gap: 6px;
      margin-top: -8px;
    }
    .ornaments img {
      height: 24px;
      max-width: 120px;
      object-fit: contain;
    }
    .who {
      --align: center;
      font: 700 1.25rem var(--heading);
    }
    .about {
      white-space: pre-line;
      overflow-wrap: anywhere;
      text-align: center;
      color: var(--text-2);
    }
    .about.two-lines {
      white-space: normal;
    }
    .links {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 8px;
    }
    .links .round {
      background: var(--raised);
    }
    .link {
      justify-self: center;
    }
  `,
})
export class PersonHead {
  private readonly sheets = inject(Sheets);
  /** There the links wait behind "More". */
  protected readonly isChina = inject(Edition).is('china');

  readonly person = input.required<Person>();
  /**
   * Starts closed and is not reset when another `person` comes in.
   */
  protected readonly show = signal(false);

  /**
   * The closing slash matters, as `visit` puts the name right behind it.
   */
  protected readonly instagram = 'https://www.instagram.com/';
  protected readonly facebook = 'https://www.facebook.com/';
  /**
   * A text of 19 characters shows in full without a button; from 20 on it is held to two lines and
   * gets one. Length is a rough guide, since the real width is not measured.
   */
  protected readonly isLong = computed(() => this.person().about.length >= longText);
  /**
   * `??` moves on to Facebook when Instagram is undefined, which is what `linkOf` returns for a
   * blank field.
   */
  protected readonly hasLinks = computed(() => !!(this.person().instagram ?? this.person().facebook));
  /**
   * The gradient comes first and so lies over the picture, fading it into the colour of the page.
   * `JSON.stringify` quotes the address and escapes quotes within it, so that brackets or blanks
   * cannot end the `url()` early. Without a background the value is empty and no image is set.
   */
  protected readonly cover = computed(() => {
    const { background } = this.person();
    return background && `linear-gradient(#0b091266, var(--room)), url(${JSON.stringify(background)})`;
  });

  /**
   * The template asks for the icons by name, such as `logo-facebook`, so they have to be
   * registered before it is drawn.
   */
  constructor() {
    addIcons({ logoFacebook, logoInstagram });
  }

  /**
   * The viewer is imported when the sheet needs it, which keeps it out of the code loaded with the
   * profile. The button is disabled without a picture, so there is a `src` by then.
   */
  protected showPicture(): void {
    const viewer = () => import('../../ui/picture-viewer').then((m) => m.PictureViewer);
    void this.sheets.open(viewer, { src: this.person().picture }, { size: 'page' });
  }

  protected visit(network: string, name: string): void {
    void openUrl(`${network}${encodeURIComponent(name.replace(/^@/, ''))}/`);
  }
}
