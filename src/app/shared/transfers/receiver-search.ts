import { Component, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForward, close, peopleOutline, scanOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { soundRecords } from '../../core/records/sound-records';
import { loadChineseScript } from '../../core/texts/chinese-script';
import { Placeholder } from '../../ui/placeholder';
import { CallingCode } from '../calling-code/calling-code';
import { PhoneField } from '../calling-code/phone-field';
import { ReceiverRow } from './receiver-row';
import { RecentReceivers, TransferReceiver } from './receivers';
import { TransferWay } from './transfer-way';

/** Finds who is to get gems: by name, phone number or code, or among the last ones. */
@Component({
  selector: 'app-receiver-search',
  imports: [
    IonIcon,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    PhoneField,
    Placeholder,
    ReceiverRow,
    TranslatePipe,
  ],
  providers: [CallingCode],
  templateUrl: './receiver-search.html',
  styleUrl: './receiver-search.css',
})
export class ReceiverSearch {
  private readonly backend = inject(Backend);
  private readonly callingCode = inject(CallingCode);
  private readonly dialogs = inject(Dialogs);
  private readonly isChina = inject(Edition).is('china');
  protected readonly places = inject(Places);
  protected readonly way = inject(TransferWay);

  /** In the shop: offers everybody who fits, not only the first, and the way to past transfers. */
  readonly several = input(false);

  protected readonly keyword = signal('');
  protected readonly found = signal<TransferReceiver[]>([]);
  protected readonly recent = inject(RecentReceivers);

  constructor() {
    addIcons({ arrowForward, close, peopleOutline, scanOutline });
  }

  protected readonly searchUser = oneAtATime(async () => {
    if (!this.keyword().trim() || this.found().length) return;
    const uncover = this.dialogs.load('package2.Searching user');
    const all = await this.search(this.keyword()).finally(uncover);
    if (!all) return this.way.warn('swal.Something Went Wrong');
    const found = this.several() ? all : all.slice(0, 1);
    if (!found.length) return this.way.warn('transfer.No user found');
    if (!this.several() && this.way.isGuest(found[0].uid))
      return this.way.warn('transfer.Transfer to ownself is forbidden!');
    this.found.set(found);
  });

  protected deleteNum(): void {
    this.keyword.set('');
    this.found.set([]);
  }

  /** Undefined when no answer came. */
  private async search(typed: string): Promise<TransferReceiver[] | undefined> {
    const outcome = await this.backend.send<{ data?: unknown }>(
      this.isChina ? '/user/searchUserByPhone' : '/api/searchUser',
      this.isChina
        ? { [this.several() ? 'keywords' : 'phone_number']: typed, phone_country: this.callingCode.code() }
        : { keywords: await simplified(typed.trim()) },
      { verdict: 'optional' },
    );
    if (outcome.is === 'lost') return undefined;
    const data = outcome.is === 'accepted' ? outcome.reply.data : [];
    return soundRecords<TransferReceiver>(Array.isArray(data) ? data : [data], 'uid').map(receiver);
  }
}

/** The backend's names are in Simplified characters. */
async function simplified(text: string): Promise<string> {
  if (!/\p{Script=Han}/u.test(text)) return text;
  const convert = await loadChineseScript('Simplified').catch(() => undefined);
  return convert ? convert(text) : text;
}

function receiver({ uid, name = '', picture, phone, phone_country = '', phone_number }: TransferReceiver) {
  const number = phone_number ? phone_country + phone_number : phone;
  return { uid, name: name.split(/\r?\n/)[0], picture, phone: number, phone_number: number };
}
