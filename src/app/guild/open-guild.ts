import { Injectable, Signal, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { Backend, Reading } from '../core/http/backend';
import { Loading, loading } from '../core/http/loading';
import { ChinaDataService } from '../core/session/china-data.service';
import { sameId } from '../core/session/session-store';
import { ownAuthority } from './rights';

export type GuildNo = string | number;

/** The guild that the guest is looking at, and what they may do in their own. */
@Injectable({ providedIn: 'root' })
export class OpenGuild {
  private readonly backend = inject(Backend);
  private readonly store = inject(ChinaDataService);

  readonly user = this.store.newUserInfo.signal;
  readonly entry = this.store.guildSubscribe.signal;
  readonly own = computed(() => ownAuthority(this.user().guild_authority));

  readonly no = computed<GuildNo | undefined>(() => this.entry().id || this.user().guildid || undefined);
  readonly ownNo = computed<GuildNo | undefined>(() => this.user().guildid || undefined);
  readonly isMember = computed(() => {
    const own = this.ownNo();
    const open = this.entry().id;
    return own !== undefined && open !== undefined && sameId(own, open);
  });

  /** Empty until it is there: the store may still hold that of the guild before. */
  readonly record = computed(() => {
    const record = this.store.guildDetailsSubscribe.signal();
    const no = this.no();
    return record.no !== undefined && no !== undefined && sameId(record.no, no) ? record : {};
  });

  open(id: GuildNo): void {
    this.store.updateGuildID({ id, role: '', notino: null });
  }

  /**
   * Loads something of a guild for as long as the page lives, and again with every new record of the guest: changes in
   * a guild show there first.
   */
  load<T>(
    path: string,
    body: (no: GuildNo) => object,
    whose: Signal<GuildNo | undefined> = this.no,
    reading?: Reading,
  ): Loading<T | undefined> {
    const loaded = loading((no: GuildNo) => this.backend.read<T | undefined>(path, body(no), reading), whose);
    toObservable(this.user)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => loaded.again());
    return loaded;
  }
}
