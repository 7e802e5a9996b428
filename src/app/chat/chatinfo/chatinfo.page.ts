/*
 * Shows the switches of one conversation and a button to report the partner. The page is itself
 * the address that the settings read: its inputs say which conversation is meant, and the settings
 * class, chosen by edition, loads, holds and stores the values. The template only reads those
 * signals and hands each toggle back to the settings. If loading fails, a placeholder takes the
 * place of the switches, while the report button stays.
 */
import { Component, forwardRef, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Edition, byEdition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { Places } from '../../core/navigation/places';
import { routeUrl } from '../../core/navigation/route-url';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { partnerOf } from '../details';
import { ChinaSettings } from './china-settings';
import { InternationalSettings } from './international-settings';
import { RoomAddress, RoomSettings, roomSwitches } from './room-settings';

/**
 * Inputs arrive as text, so only the exact word "true" switches on; "1", "TRUE" and a missing
 * value are all false.
 */
const isTrue = (flag?: string) => flag === 'true';

/** What the guest has set for one conversation, and the way to report the other one. */
@Component({
  selector: 'app-chatinfo',
  imports: [IonContent, IonIcon, IonToggle, PageHeader, Placeholder, TranslatePipe],
  providers: [
    { provide: RoomAddress, useExisting: forwardRef(() => ChatinfoPage) },
    byEdition(RoomSettings, { international: InternationalSettings, china: ChinaSettings }),
  ],
  template: `
    <ui-page-header [heading]="'chatinfo.info' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <ul>
          @if (!settings.hasFailed()) {
            @for (name of names; track name) {
              <li>
                <ion-toggle
                  justify="space-between"
                  [checked]="settings.value()[name]"
                  [disabled]="!settings.isLoaded()"
                  (ionChange)="settings.change(name, $event.detail.checked)"
                >
                  {{ 'chatinfo.' + name | translate }}
                </ion-toggle>
              </li>
            }
          }
          <li>
            <button type="button" (click)="report()">
              {{ 'chatinfo.report' | translate }}
              <ion-icon name="chevron-forward" aria-hidden="true" />
            </button>
          </li>
        </ul>
        @if (settings.hasFailed()) {
          <ui-placeholder state="failed" (again)="settings.load()" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    ul {
      padding: 0 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    li + li {
      border-top: 1px solid var(--line);
    }
    ion-toggle,
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: var(--row);
    }
    /* At rest only for the moment until its place is known. */
    ion-toggle {
      opacity: 1;
    }
    /* A slow network makes it longer: then it is seen that nobody knows yet. */
    ion-toggle.toggle-disabled {
      animation: rest 0.2s 0.5s forwards;
    }
    @keyframes rest {
      to {
        opacity: 0.35;
      }
    }
    ion-icon {
      color: var(--text-3);
    }
  `,
})
export class ChatinfoPage implements RoomAddress {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly places = inject(Places);
  /**
   * Created while the page is still being built, before the inputs below exist. The settings may
   * therefore read the address only later, as ChinaSettings does inside its linkedSignal.
   */
  protected readonly settings = inject(RoomSettings);
  /**
   * Each name serves three times: as the key into the settings' value, as the argument of change()
   * and as the end of the translation key.
   */
  protected readonly names = roomSwitches;

  /**
   * A missing id becomes '', so those who read it always get a string.
   */
  readonly chatid = input('', { transform: (id?: string) => id ?? '' });
  /** The partner's record; in China the uid alone. */
  readonly receiver = input<string>();
  readonly frienduid = input<string>();
  /**
   * ChinaSettings takes its values from this and the two that follow. InternationalSettings reads
   * them from the backend instead.
   */
  readonly mute = input(false, { transform: isTrue });
  readonly pin = input(false, { transform: isTrue });
  readonly block = input(false, { transform: isTrue });

  constructor() {
    addIcons({ chevronForward });
  }

  /**
   * Ionic can keep a page alive beneath others, where the constructor does not run again. Loading
   * on each entry brings the values up to date on a return as well.
   */
  ionViewWillEnter(): void {
    void this.settings.load();
  }

  protected report(): void {
    // A frienduid that is given wins; the partner is worked out from the receiver only where there
    // is none.
    void this.places.open('chatreport', { uid: this.frienduid() ?? partnerOf(this.receiver()) });
  }

  protected back(): Promise<void> {
    const id = this.chatid();
    // The path for China is put together by hand, so the id has to be encoded: a slash in it would
    // otherwise split the path.
    const room = this.edition.is('china')
      ? `china-chat-detail2/${encodeURIComponent(id)}`
      : routeUrl('chat-detail2', { id });
    return goBack(this.nav, room);
  }
}
