/*
 * Sells a round of beers for the whole outlet and shows the songs of the party list. On arrival
 * the page looks up the guest's seat: a table at this outlet is taken over, otherwise the picker
 * opens as soon as choosing is possible. The table number then goes along with the order. A treat
 * is confirmed, sent, and answered with thanks, with the way to top up, or with the notice for a
 * lost request.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { beer, easel, musicalNote, sparkles } from 'ionicons/icons';
import { EMPTY, first, map, switchMap, take } from 'rxjs';
import { songFileBaseUrl } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { Backend, Refusal } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { LiveValues } from '../../core/realtime/live-values';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { wholeNumber } from '../../core/texts/figures';
import { Languages } from '../../core/texts/languages';
import { SongNames } from '../../core/texts/song-names';
import { SeatRecord, noTable } from '../../shared/outlet/seat-record';
import { tellUnpaid } from '../../shared/payments/tell-unpaid';
import { partyFolder } from '../../shared/songs/party-folder';
import { BeerPackage, packageName } from '../../shared/treats/beer-package';
import { treatPackages } from '../../shared/treats/treat-packages';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** The texts of this page exist in these two languages only. */
const words = {
  English: {
    request: 'Request',
    title: 'Own the night!',
    line: 'Activate party mode and rave till the grave',
    treats: 'Beers on me',
    songs: 'EDM song list',
  },
  others: {
    request: '点歌',
    title: '年轻不嗨 老年痴呆',
    line: '点歌启动蹦迪模式 随性摇摆 大家一起嗨翻天！',
    treats: '全场请酒',
    songs: '蹦迪歌单',
  },
};

/** Beers for the whole outlet, together with a few minutes of its light show. */
@Component({
  selector: 'app-djboss',
  imports: [DecimalPipe, Gem, IonContent, IonIcon, PageHeader, Placeholder],
  providers: [Sheets],
  templateUrl: './djboss.page.html',
  styleUrl: './djboss.page.css',
})
export class DjbossPage {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly live = inject(LiveValues);
  private readonly names = inject(SongNames);
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);
  protected readonly places = inject(Places);
  protected readonly close = injectClose(inject(Edition).tab('home'));

  private readonly isEnglish = computed(() => this.languages.current() === 'English');
  /**
   * Any language other than English gets the second set of texts.
   */
  protected readonly words = computed(() => words[this.isEnglish() ? 'English' : 'others']);
  protected readonly beerArr = treatPackages();
  private readonly remixes = loading(() =>
    this.backend.read<{ entries?: { name: string }[] }>(`${songFileBaseUrl}/getFiles`, {
      folderName: partyFolder,
    }),
  );
  /**
   * Empty until the files are listed. Title and singer are both read out of the one file name.
   */
  protected readonly songs = computed(() =>
    (this.remixes.value()?.entries ?? []).map(({ name }) => ({
      title: this.names.title(name),
      singer: this.names.singer(name),
    })),
  );

  private readonly settings = this.data.countrySettings.signal;
  protected readonly allowChangeTable = computed(() => isOn(this.settings().allowChangeTable));
  private readonly tables = this.data.tables.signal;
  /**
   * Takes both the outlet's permission and at least one table, since the picker would otherwise
   * have nothing to offer.
   */
  private readonly canChoose = computed(() => this.allowChangeTable() && this.tables().length > 0);
  private readonly user = this.data.userInfo.signal;
  /**
   * Kept apart from the user record so that only a new uid counts as a change. If the whole record
   * were the source, an update of the picture would reset the table and start the seat lookup
   * again.
   */
  private readonly uid = computed(() => this.user().uid);
  /**
   * Can be set like a plain signal, but falls back to noTable when the uid changes, so one guest's
   * table is not carried over to the next.
   */
  protected readonly tableNo = linkedSignal({ source: this.uid, computation: () => noTable });

  constructor() {
    addIcons({ beer, easel, musicalNote, sparkles });
    // Created here because toObservable needs the injection context, which is gone by the time the
    // callbacks below run.
    const canChoose$ = toObservable(this.canChoose);
    toObservable(this.uid)
      .pipe(
        switchMap((uid) => (uid ? this.live.at<SeatRecord>('tableAssign', uid).pipe(take(1)) : EMPTY)),
        map((seat) => (seat?.location === this.here.location ? seat.tableName : undefined)),
        switchMap((table) => {
          if (table) this.tableNo.set(table);
          // A known table ends the matter without emitting, so the picker stays closed. Otherwise
          // this waits for the first moment when choosing is possible, as settings and tables may
          // arrive later than the seat.
          return table ? EMPTY : canChoose$.pipe(first(Boolean));
        }),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.chooseTable());
  }

  protected nameOf(one: BeerPackage): string {
    return packageName(one, this.languages.current());
  }

  protected async chooseTable(): Promise<void> {
    const load = () => import('../../shared/outlet/seat-picker').then((m) => m.SeatPicker);
    if (!this.canChoose()) return;
    // The picker gets a signal of its own holding the present table, so marking another one there
    // does not alter the order. Only the name it returns counts, and closing it without one leaves
    // everything as it was.
    const tableName = await this.sheets.open(load, { tables: this.tables(), picked: signal(this.tableNo()) });
    if (!tableName) return;
    this.tableNo.set(tableName);
    const { uid = '', picture = '', name = '' } = this.user();
    const seat: SeatRecord = {
      tableName,
      userid: uid,
      picture,
      name,
      date: Date.now(),
      location: this.here.location,
    };
    // A failed write is ignored on purpose of the flow: the table is already set on this page and
    // still goes with the treat.
    this.database.update(dbPath('tableAssign', uid), seat).catch(() => undefined);
  }

  protected readonly treat = oneAtATime(async (chosen: BeerPackage) => {
    const text = `${this.translate.instant('swal.Spend')}${wholeNumber(chosen.amount)} K GEM`;
    const question = { title: 'swal.Beer treat', text, yes: 'swal.Treat everybody' };
    if (!(await this.dialogs.confirm({ icon: 'warning', ...question }))) return;
    // Later keys win, so place, table and light replace fields of the same name in the package.
    const body = { ...chosen, ...this.here.place(), tableNumber: this.tableNo(), light: true };
    const outcome = await this.backend.send('/api/treatBear', body, { cover: true });
    // Has to come first, because the end of this method reads a reply. It also returns without
    // closing, so the guest stays on the page.
    if (outcome.is === 'lost') return tellUnpaid(outcome, this.dialogs);
    if (outcome.is === 'accepted') {
      // Not awaited, so that the page closes while the thanks are still showing.
      void this.dialogs.message({ text: 'swal.Thank you for the treat' });
      return this.close();
    }
    // Only a refusal gets this far. Its own message is shown if there is one, else the hint to top
    // up.
    const { message } = outcome.reply as Refusal;
    void this.dialogs.message({ text: message || 'swal.You need to top up before treating' });
    // Awaited so that this page is closed before the one for topping up opens.
    await this.close();
    await this.places.open('package2', { tab: 'package' });
  });
}
