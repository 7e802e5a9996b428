/*
 * Lists the outlets a guest can turn to, with address and buttons for chat, map and the like. The
 * edition decides everything up front: which outlets are known, which of the two contact builders
 * runs, and whether mail and phone are also written out as text. The resulting contacts go
 * straight to the template, and a tap on a link ends in goWebsite.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { call, car, logoFacebook, logoInstagram, logoWhatsapp, mail, map } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { openUrl } from '../../device/browser';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { chinaContacts, contacts } from './contacts';

/** The outlets of the country, and the ways to reach them. */
@Component({
  selector: 'app-customersupport',
  imports: [IonContent, IonIcon, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'customersupport.Customer Support' | translate" (back)="close()" />
    <ion-content>
      <div class="column">
        @for (one of franchieses(); track one.outlet.key) {
          <article>
            <img [src]="one.outlet.picture" alt="" loading="lazy" />
            <h2>{{ one.outlet.name }}</h2>
            <p class="second">{{ one.address }}</p>
            @if (!isChina) {
              @if (one.outlet.email; as email) {
                <p class="line"><ion-icon name="mail" aria-hidden="true" />{{ email }}</p>
              }
              @if (one.outlet.phone; as phone) {
                <p class="line figures"><ion-icon name="call" aria-hidden="true" />{{ phone }}</p>
              }
            }
            <div class="links">
              @for (link of one.links; track link.label) {
                <button
                  type="button"
                  class="round"
                  [attr.aria-label]="link.label"
                  [disabled]="!link.url"
                  (click)="goWebsite(link.url)"
                >
                  <ion-icon [name]="link.icon" aria-hidden="true" />
                </button>
              }
            </div>
          </article>
        } @empty {
          <ui-placeholder state="there" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    article {
      display: grid;
      gap: 8px;
      overflow: hidden;
      padding-bottom: 14px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    img {
      width: 100%;
      height: 150px;
      object-fit: cover;
      background: var(--raised);
    }
    h2 {
      font-size: var(--size-heading);
    }
    h2,
    p,
    .links {
      margin: 0;
      padding-inline: 16px;
    }
    p {
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
    .line {
      display: flex;
      align-items: center;
      gap: 10px;
      user-select: text;
    }
    .line ion-icon {
      flex: none;
      color: var(--text-3);
    }
    .links {
      display: flex;
      gap: 6px;
      margin-top: 4px;
    }
    .round {
      background: var(--raised);
      color: var(--accent);
    }
  `,
})
export class CustomersupportPage {
  /**
   * Stands first because the three fields below read it while the object is being built.
   */
  private readonly edition = inject(Edition);
  private readonly outlets = this.edition.store.franchisesInfo.signal;
  /**
   * Read once as a plain value, so the page doesn't switch sides while it is open. Besides the
   * list it decides whether the mail and phone lines appear.
   */
  protected readonly isChina = this.edition.is('china');
  protected readonly close = injectClose(this.edition.tab('profile'));

  /**
   * Recomputed when the stored outlets change. The China list keeps links without a url, which
   * show as disabled buttons so that the row looks alike on each card; the other list has dropped
   * them already. Line breaks that contacts puts into an address survive because the paragraphs
   * are styled pre-line.
   */
  protected readonly franchieses = computed(() =>
    this.isChina ? chinaContacts(this.outlets()) : contacts(this.outlets(), this.edition.country()),
  );

  constructor() {
    // Apart from call and mail, these names are used as strings in the contact builders. A link
    // with a new icon there needs its icon registered here as well, or the button stays empty.
    addIcons({ call, car, logoFacebook, logoInstagram, logoWhatsapp, mail, map });
  }

  /**
   * The url is optional in the type, and the buttons without one are disabled; the check covers
   * the same case in code.
   */
  protected goWebsite(url: string | undefined): void {
    if (url) void openUrl(url);
  }
}
