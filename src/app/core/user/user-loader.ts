import { Injectable, inject } from '@angular/core';
import { Observable, Subscription, defer, ignoreElements, map, merge, switchMap, take, tap } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { change, loadInto } from '../held';
import { ApiReply, accepted } from '../http/api-reply';
import { RealtimeDatabase, serverTime } from '../realtime/database';
import { dbPath } from '../realtime/database-path';
import { FriendshipChest } from '../records/people';
import { TextByLanguage } from '../records/settings';
import { soundRecords } from '../records/sound-records';
import { Badge, Redemption, UserInfo, UserLevelEntry, Voucher } from '../records/user';
import { DataService, RewardCounters } from '../session/data.service';
import { storedOutlet } from '../session/here';
import { sideBySide } from '../side-by-side';
import { BaseUserLoader, anyAnswer } from './base-user-loader';
import { deriveSvipFields, deriveUserLevelFields, levelsInOrder } from './levels';
import { SvipTable } from './svip-table';
import { balancesOf } from './user-record';

/** Loads what belongs to the signed-in user of the international edition and keeps it current. */
@Injectable({ providedIn: 'root' })
export class UserLoader extends BaseUserLoader {
  protected readonly api = apiBaseUrl;
  protected readonly store = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly svip = inject(SvipTable);

  /** For sums that were not sure. The guest may be in another country by now. */
  private readonly recordAgain = () => this.loadRecord(this.store.countryInfo.value);
  private readonly passesAgain = () => this.loadPasses(this.store.countryInfo.value);

  private loading = Subscription.EMPTY;
  private following = Subscription.EMPTY;
  /** Where the last record is from. */
  private country?: string;
  /** What hangs on the record comes with the next one. */
  private isWholeDue = false;

  loadUser(country: string): void {
    this.isWholeDue = true;
    this.loadRecord(country);
  }

  /** The record alone, and what a call of `loadUser` still waits for. */
  loadRecord(country: string): void {
    this.loading.unsubscribe();
    this.loading = this.whileSignedIn(
      this.insist<UserInfo>('/api/getUserInfo2', { country }).pipe(
        // The tables of another country would say something else.
        loadInto(this.store.userInfo, (user) =>
          country === this.country ? { ...user, ...this.levelsOf(user) } : user,
        ),
        this.sums.from(this.recordAgain, ...balancesOf(this.store)),
        tap((user) => {
          this.country = country;
          if (!user.uid || !this.isWholeDue) return;
          this.isWholeDue = false;
          this.follow(user.uid, country, user.stripeuid);
        }),
      ),
    );
  }

  getCountryBadges(country: string): void {
    this.whileSignedIn(this.badges(country));
  }

  loadPasses(country: string): void {
    this.whileSignedIn(this.passes(country));
  }

  getRedemptionAndVoucher(country: string): void {
    this.whileSignedIn(sideBySide(this.vouchers(country), this.redemptions(country)));
  }

  /** The same with the passes, for the page of the bag: over when all has come, and empty without the vouchers. */
  bag(country: string): Observable<unknown> {
    const passes = this.passes(country, (path) => this.ask(path, { country }));
    const others = sideBySide(this.redemptions(country), passes);
    return merge(this.vouchers(country), others.pipe(ignoreElements()));
  }

  /** The chests of an outlet that still wait to be opened, the first to expire first. */
  async getFriendship(location: string, language: string): Promise<FriendshipChest[]> {
    const reply = await this.post<FriendshipChest[]>('/user/getFriendship', { location, language });
    if (!accepted(reply)) return [];
    return soundRecords<FriendshipChest>(reply.data, 'expiry')
      .filter(({ status, expiry }) => status === 'Pending' && expiry > Date.now())
      .sort((a, b) => a.expiry - b.expiry)
      .map((chest) => ({ ...chest, countInterval: null, expired: false }));
  }

  /** Loads how many gifts and friendship chests wait for the user. */
  getAllRewardList(): void {
    const location = storedOutlet.read();
    const rewards = this.ask<RewardCount[]>('/user/p2pFriendshipUnlist', { location });
    this.whileSignedIn(
      rewards.pipe(
        tap((counts) => this.store.updateAllRewardList(countersOf(soundRecords(counts, 'type', 'total')))),
      ),
    );
  }

  /** The singers whose gifts the user has not seen yet. */
  getP2P(): Promise<ApiReply<unknown[]>> {
    return this.post('/api/userGetP2PGifterUnread', {});
  }

  async getServerTimestamp(): Promise<number> {
    const clock = dbPath('serverTimeUtils', 'timestamp');
    await this.database.set(clock, serverTime);
    return (await this.database.get<number>(clock)) ?? 0;
  }

  /** By the tables that are there already, so that the levels stay in sight while these are loaded anew. */
  private levelsOf({ svip_level, user_level }: UserInfo): UserInfo {
    const { svipInfo, userLevelLibrary } = this.store;
    return {
      ...deriveSvipFields(svip_level, svipInfo.value),
      ...deriveUserLevelFields(user_level, userLevelLibrary.value),
    };
  }

  private follow(uid: string, country: string, stripeuid?: string): void {
    this.following.unsubscribe();
    this.following = this.whileSignedIn(
      sideBySide(
        this.svip.follow(uid, country),
        this.userLevels(country),
        this.passes(country),
        this.svipVideo(country),
        this.cards(country, stripeuid),
        this.badges(country),
      ),
    );
  }

  private userLevels(country: string): Observable<unknown> {
    return this.ask<UserLevelEntry[]>('/api/getUserLevelLibrary', { country }, anyAnswer).pipe(
      tap((entries) => {
        const library = levelsInOrder(entries);
        this.store.updateUserLevelLibrary(library);
        change(this.store.userInfo, (user) => ({
          ...user,
          ...deriveUserLevelFields(user.user_level, library),
        }));
      }),
    );
  }

  private vouchers(country: string): Observable<unknown> {
    type Reply = ApiReply<Record<string, Voucher>>;
    return this.backend.refreshReply<Reply>(`${this.api}/api/getAllVoucher`, { country }).pipe(
      // Claw-machine tokens run out; the other vouchers stay listed.
      this.store.loadClawToken(
        ({ data }) =>
          data && Object.values(data).filter((voucher) => isToken(voucher) && voucher.expiry > Date.now()),
      ),
      this.store.loadVouchers(
        ({ data }) => data && Object.values(data).filter((voucher) => !isToken(voucher)),
      ),
    );
  }

  private redemptions(country: string): Observable<unknown> {
    const redemptions = this.ask<Redemption[]>('/api/getRedemptionByUid', { country });
    return redemptions.pipe(this.store.loadRedemption((all) => all));
  }

  private passes(
    country: string,
    load = (path: string): Observable<number> => this.insist(path, { country }),
  ): Observable<unknown> {
    return sideBySide(
      load('/api/getTicketNumber').pipe(
        map(Number),
        this.sums.from(this.passesAgain, [this.store.ticketNumber, (count) => count]),
      ),
      load('/api/getSingingPass').pipe(
        map(Number),
        this.sums.from(this.passesAgain, [this.store.singingPass, (count) => count]),
      ),
    );
  }

  /** The country's badges, each with whether the user owns the title of its type. */
  badges(country: string): Observable<unknown> {
    const library = defer(() => this.database.children<Badge>(dbPath('countries', country, 'badges')));
    return library.pipe(
      take(1),
      switchMap((badges) =>
        this.ask<OwnedTitle[]>('/api/getTitleInventory', { country }).pipe(
          map((titles) =>
            badges.map(({ value: badge }) => {
              const title = titles.find(({ type }) => type === badge.type);
              return { ...badge, titleobj: title?.picture, owned: !!title, date: badge.date ?? title?.date };
            }),
          ),
        ),
      ),
      tap(this.store.updateCountryBadges),
    );
  }

  private post<T>(path: string, body: object): Promise<ApiReply<T>> {
    return this.backend.ask(this.api + path, body);
  }
}

interface OwnedTitle {
  type: string;
  picture: string | TextByLanguage;
  date?: number;
}

interface RewardCount {
  type: string;
  total: number;
  date?: number;
}

const isToken = ({ type }: Voucher) => type === 'clawmachine';

function countersOf(rewards: RewardCount[]): RewardCounters {
  const counters: RewardCounters = {
    total: rewards.reduce((sum, { total }) => sum + total, 0),
    date: rewards.findLast(({ date }) => date)?.date ?? null,
  };
  for (const { type, total } of rewards) counters[`num_${type}`] = total;
  return counters;
}
