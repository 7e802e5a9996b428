import { Injectable, computed, effect, inject, linkedSignal } from '@angular/core';
import { GuildInfo, GuildMembership } from '../../core/records/guild';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaUserInfo } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { sameId } from '../../core/session/session-store';
import { GuildBonusReward, rewardsOf } from '../bonus-reward';
import { GuildChanges } from '../guild-changes';
import { GuildNo, OpenGuild } from '../open-guild';

/** How the guest stands to a guild: in it, in another one, or outside with different ways in. */
type GuildRelation = 'own' | 'other' | 'invited' | 'mayAsk' | 'pending';

/** What the guest's record says of it; whoever has no guild may have asked for this one. */
export function seatIn(
  { id }: GuildMembership,
  { guildid }: Pick<ChinaUserInfo, 'guildid'>,
): 'own' | 'other' | 'outside' | undefined {
  if (guildid) return id && sameId(guildid, id) ? 'own' : 'other';
  return id ? 'outside' : undefined;
}

/** Loads the open guild into the store, finds out how the guest stands to it, and takes them in. */
@Injectable()
export class GuildStanding {
  private readonly changes = inject(GuildChanges);
  private readonly guild = inject(OpenGuild);
  private readonly store = inject(ChinaDataService);

  readonly loaded = this.guild.load<GuildInfo[]>('/user/getGuildByNo', (no) => ({ no }));
  private readonly seat = computed(() => seatIn(this.guild.entry(), this.guild.user()));
  /** The guest's wish to join, which only somebody without a guild can have. */
  readonly request = this.guild.load<object>(
    '/user/checkGuildRequest',
    (guildid) => ({ guildid }),
    computed(() => (this.seat() === 'outside' ? this.guild.entry().id : undefined)),
  );
  private readonly isPending = linkedSignal(() => Object.keys(this.request.value() ?? {}).length > 0);
  /** Joined just now: the guest's next record will say so. */
  private readonly entered = linkedSignal({
    source: this.guild.user,
    computation: (): GuildNo | undefined => undefined,
  });

  readonly now = computed((): GuildRelation | undefined => {
    const { id, role } = this.guild.entry();
    const seat = this.seat();
    if (seat !== 'outside') return seat;
    if (sameId(this.entered(), id)) return 'own';
    if (this.isPending()) return 'pending';
    if (this.request.state() !== 'there') return undefined;
    return role ? 'invited' : 'mayAsk';
  });
  /** The guild is there, but not the ways into it. */
  readonly isUnclear = computed(() => !!this.loaded.value()?.length && this.request.state() === 'failed');
  readonly isOutside = computed(() => ['invited', 'mayAsk', 'pending'].includes(this.now() ?? ''));

  private readonly rewards = this.guild.load<unknown>(
    '/user/getGuildUserUnredeemReward',
    (guildid) => ({ guildid }),
    this.guild.ownNo,
  );
  /** The first of the bonuses that wait for the guest. */
  readonly reward = computed(
    (): GuildBonusReward | undefined => rewardsOf(this.rewards.value(), 'Pending')[0],
  );

  constructor() {
    effect(() => {
      if (this.loaded.state() !== 'there') return;
      this.store.updateGuildDetails(soundRecords<GuildInfo>(this.loaded.value(), 'no')[0] ?? {});
    });
  }

  async accept(): Promise<void> {
    const { id, notino = null } = this.guild.entry();
    if (await this.changes.send('/user/directEnterGuild', { guildid: id, notino })) this.entered.set(id);
  }

  async decline(): Promise<boolean> {
    const { notino = null } = this.guild.entry();
    return !!(await this.changes.send('/user/rejectGuildInvite', { no: notino }));
  }

  async join(): Promise<void> {
    const { id, notino = null } = this.guild.entry();
    const body = { guildid: id, userid: this.guild.user().uid, notino };
    if (await this.changes.send('/user/requestJoinGuild', body, { needsYes: true })) this.isPending.set(true);
  }
}
