import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, map, of, startWith, switchMap, tap } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { GuildInfo, GuildMembership } from '../../core/records/guild';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaUserInfo } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { sameId } from '../../core/session/session-store';
import { GuildBonusReward, rewardsOf } from '../bonus-reward';
import { GuildChanges } from '../guild-changes';
import { GuildNo, OpenGuild } from '../open-guild';

/** How the guest stands to a guild: in it, in another one, or outside with different ways in. */
export type GuildRelation = 'own' | 'other' | 'invited' | 'mayAsk' | 'pending';

/** What the guest's record says of it; whoever has no guild may have asked for this one. */
export function seatIn(
  { id }: GuildMembership,
  { guildid }: Pick<ChinaUserInfo, 'guildid'>,
): 'own' | 'other' | 'outside' | undefined {
  if (guildid) return id && sameId(guildid, id) ? 'own' : 'other';
  return id ? 'outside' : undefined;
}

/**
 * Loads the open guild into the store, finds out how the guest stands to it, and takes them in. Every new record of
 * the guest and every other guild is looked at afresh; what is still asked about the last one is dropped.
 */
@Injectable()
export class GuildStanding {
  private readonly backend = inject(Backend);
  private readonly changes = inject(GuildChanges);
  private readonly guild = inject(OpenGuild);
  private readonly store = inject(ChinaDataService);

  private readonly found = signal<GuildRelation | undefined>(undefined);
  readonly now = this.found.asReadonly();
  private readonly rewards = this.guild.load<unknown>(
    '/user/getGuildUserUnredeemReward',
    (guildid) => ({ guildid }),
    this.guild.ownNo,
  );
  /** The first of the bonuses that wait for the guest. */
  readonly reward = computed(
    (): GuildBonusReward | undefined => rewardsOf(this.rewards.value(), 'Pending')[0],
  );
  /** Joined just now: the guest's record may not know yet. */
  private entered?: GuildNo;

  constructor() {
    const about = computed(() => ({ user: this.guild.user(), entry: this.guild.entry() }));
    toObservable(about)
      .pipe(
        switchMap(({ user, entry }) => (user.uid ? this.find(user, entry) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((standing) => this.found.set(standing));
  }

  async accept(): Promise<void> {
    const { id, notino = null } = this.guild.entry();
    if (!(await this.changes.send('/user/directEnterGuild', { guildid: id, notino }))) return;
    this.entered = id;
    this.found.set('own');
  }

  async decline(): Promise<boolean> {
    const { notino = null } = this.guild.entry();
    return !!(await this.changes.send('/user/rejectGuildInvite', { no: notino }));
  }

  async join(): Promise<void> {
    const { id, notino = null } = this.guild.entry();
    const body = { guildid: id, userid: this.guild.user().uid, notino };
    if (await this.changes.send('/user/requestJoinGuild', body, { needsYes: true }))
      this.found.set('pending');
  }

  private find(user: ChinaUserInfo, entry: GuildMembership): Observable<GuildRelation | undefined> {
    const no = entry.id || user.guildid;
    const loaded = this.backend.refreshReply<ApiReply<GuildInfo[]>>('/user/getGuildByNo', { no }).pipe(
      tap(({ data }) => this.store.updateGuildDetails(soundRecords<GuildInfo>(data, 'no')[0] ?? {})),
      switchMap(() => this.standing(user, entry)),
    );
    // Another guild's bar must not stand below this one.
    const isSame = sameId(this.shown, entry.id);
    this.shown = entry.id;
    return isSame ? loaded : loaded.pipe(startWith<GuildRelation | undefined>(undefined));
  }
  private shown?: GuildNo;

  private standing(user: ChinaUserInfo, entry: GuildMembership): Observable<GuildRelation | undefined> {
    const seat = seatIn(entry, user);
    if (seat !== 'outside') {
      this.entered = undefined;
      return of(seat);
    }
    if (sameId(this.entered, entry.id)) return of('own');
    return this.backend
      .refreshReply('/user/checkGuildRequest', { guildid: entry.id })
      .pipe(
        map(({ data }) => (Object.keys(data ?? {}).length ? 'pending' : entry.role ? 'invited' : 'mayAsk')),
      );
  }
}
