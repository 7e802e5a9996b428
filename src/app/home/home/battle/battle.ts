/*
 * Follows the battle that is on stage and lets the guest spend a deposit of gems on attacks. The
 * key of the queue's entry drives everything: it loads the game and switches the live values for
 * participant, challenge, status and defeat. Once key, game, participant and challenge are there,
 * the effect calls enter(), which takes up a stored deposit or begins one. From then on attack()
 * works out each hit on the phone, stores the new deposit and pushes the hit to the database.
 */
import { Injectable, Signal, computed, effect, inject, signal, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { from, map, of, startWith, switchMap } from 'rxjs';
import { SsoService } from '../../../core/account/sso.service';
import { storedUid } from '../../../core/account/stored-tokens';
import { loading } from '../../../core/http/loading';
import { RealtimeDatabase, serverTime } from '../../../core/realtime/database';
import { LiveEventService } from '../../../core/realtime/live-event.service';
import { LiveValues } from '../../../core/realtime/live-values';
import { Here } from '../../../core/session/here';
import { Guest } from '../../../core/user/guest';
import { HomeQueue } from '../queue/home-queue';
import { Deposit, Deposits } from './deposits';
import { Skill, hitOf, skillsOf } from './skill';

interface Participant {
  kgemDeposit?: number;
  team?: string;
}

const phases = ['JOIN', 'READY', 'BATTLE', 'RESULT'];

/** The battle on the outlet's screen, and the guest's part in it. The game server leads it through the database. */
@Injectable()
export class Battle {
  private readonly database = inject(RealtimeDatabase);
  private readonly deposits = inject(Deposits);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly live = inject(LiveValues);
  private readonly liveEvents = inject(LiveEventService);
  private readonly sso = inject(SsoService);

  private readonly onStage = inject(HomeQueue).onStage;
  /**
   * Undefined while another kind of entry is on stage. As a string it compares by value, so a new
   * entry object with the same key neither reloads the game nor renews the live values.
   */
  private readonly key = computed(() => {
    const entry = this.onStage();
    return entry?.type === 'taptitan' ? entry.key : undefined;
  });
  private readonly key$ = toObservable(this.key);
  private readonly game = loading((key: string) => this.load(key), this.key);

  readonly boss = computed(() => this.game.value()?.npc);
  readonly skills = computed(() => skillsOf(this.game.value()?.skills));
  /**
   * The uid is read once, when the service is created. follow() uses `live` and `key$`, so those
   * fields must be initialised before this one.
   */
  private readonly participant = this.follow<Participant>('participant', storedUid.read());
  private readonly challenge = this.follow<number>('challengeCount');
  private readonly status = this.follow<string>('status');
  private readonly isOver = this.follow<boolean>('defeated');

  readonly joined = computed(() => !!this.participant());
  readonly defeated = computed(() => this.isOver() === true);
  readonly isJoining = computed(() => this.status() === 'JOIN');
  /** As a translation key; empty while nobody knows. */
  readonly phase = computed(() => {
    // For BATTLE, a guest who has joined gets `game_noti.BATTLE_1`, anybody else
    // `game_noti.BATTLE_2`. A status outside `phases` gives the empty string.
    const status = this.status() ?? '';
    return phases.includes(status) ? `game_noti.${status}_${this.joined() ? 1 : 2}` : '';
  });

  private readonly deposit = signal<Deposit | undefined>(undefined);
  readonly damage = computed(() => this.deposit()?.game_damage_dealt ?? 0);
  /** Paid attacks that are left, by skill. Each is counted from the whole deposit. */
  private readonly left = signal<ReadonlyMap<string, number>>(new Map());

  constructor() {
    effect(() => {
      const key = this.key();
      const game = this.game.value();
      const participant = this.participant();
      const challenge = this.challenge();
      // An undefined challenge is still awaited, while null is an answer and counts as 0. enter()
      // reads further signals and sets some, so it runs untracked; otherwise those reads would
      // start the effect again. A change of participant does run it again, and enter() then finds
      // the deposit it stored.
      if (key && game && participant && challenge !== undefined)
        untracked(() => this.enter(key, participant, challenge ?? 0));
    });
  }

  leftOf({ uuid }: Skill): number {
    return this.left().get(uuid) ?? 0;
  }

  canUse(skill: Skill): boolean {
    const fights = this.status() === 'BATTLE' && !this.defeated() && this.joined();
    // A skill without a price fails both tests: undefined isn't 0, and no attacks are counted for
    // it.
    return fights && (skill.price === 0 || this.leftOf(skill) > 0);
  }

  /** What the hit did; undefined when there was none. */
  attack(skill: Skill): { critical: boolean } | undefined {
    const key = this.key();
    const deposit = this.deposit();
    // The deposit is missing until enter() has run, so an early tap does nothing.
    if (!key || !deposit || !this.canUse(skill)) return undefined;
    const { critical, damage } = hitOf(skill, Math.random());
    const price = skill.price ?? 0;
    // With 60 gems left, a hit at a price of 10 that deals 24 leaves 50 gems and adds 24 to the
    // damage.
    const next = {
      ...deposit,
      game_kgem_deposit: deposit.game_kgem_deposit - price,
      game_damage_dealt: deposit.game_damage_dealt + damage,
    };
    // Everything local changes before the push in record(), which nobody waits for. If the push
    // fails, it is only logged, and the hit isn't taken back here.
    this.deposit.set(next);
    this.deposits.keep(key, next);
    // A fresh map, because a signal compares by identity and wouldn't notice a change inside the
    // old one.
    if (price) this.left.update((left) => new Map(left).set(skill.uuid, this.leftOf(skill) - 1));
    this.record(key, skill, critical, damage);
    return { critical };
  }

  private load(key: string) {
    return from(this.sso.gameChecker(key)).pipe(
      map(({ status, data }) => {
        // Turns a refusal into an error, so that its data can't pass for a game.
        if (status !== 'SUCCESS') throw new Error('There is no such game.');
        return data;
      }),
    );
  }

  /** In the same challenge the guest goes on with what they had; in another they begin anew. */
  private enter(key: string, { kgemDeposit = 0 }: Participant, challenge: number): void {
    // With a stored count of 2, challenge 2 continues that deposit; challenge 3 starts from the
    // participant's `kgemDeposit` with no damage dealt.
    const former = this.deposits.of(key);
    const deposit =
      former?.game_battle_count === challenge
        ? former
        : {
            game_kgem_deposit: kgemDeposit,
            game_type: this.game.value()?.type,
            game_damage_dealt: 0,
            game_battle_count: challenge,
          };
    if (deposit !== former) this.deposits.keep(key, deposit);
    this.deposit.set(deposit);
    const paid = this.skills().filter(({ price }) => price);
    // A deposit of 60 gives 6 attacks at a price of 10 and 2 at a price of 30. The filter above
    // drops free and unpriced skills, so the division never meets a price of 0.
    this.left.set(new Map(paid.map(({ uuid, price }) => [uuid, deposit.game_kgem_deposit / price!])));
    this.liveEvents.joinGame(key);
  }

  /** The game server counts the hits. */
  private record(key: string, { uuid, price }: Skill, critical: boolean, damageReceived: number): void {
    const { uid = '', name = '', picture = '' } = this.guest.user();
    const hit = {
      critical,
      damageAt: serverTime,
      damageReceived,
      skillUUID: uuid,
      userUUID: uid,
      userName: name,
      userThumbnail: picture,
      userTeam: this.participant()?.team ?? null,
      kgemCost: price,
    };
    this.database
      .push(this.here.ofOutlet('currentTaptitan', key, 'battles'), hit)
      .catch((error) => console.warn('A hit was not recorded.', error));
  }

  /** What the game server says of this battle; undefined until it has, null for nothing. */
  private follow<T>(...keys: string[]): Signal<T | null | undefined> {
    // A change of key first resets the value to undefined. Without that, the status or participant
    // of the former battle would stand until the new one answers.
    return toSignal(
      this.key$.pipe(
        switchMap((key) =>
          key
            ? this.live.ofOutlet<T>('currentTaptitan', key, ...keys).pipe(startWith(undefined))
            : of(undefined),
        ),
      ),
    );
  }
}
