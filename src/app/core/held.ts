import { Signal, WritableSignal, signal } from '@angular/core';
import { BehaviorSubject, MonoTypeOperatorFunction, Observable, Subject, defer, finalize, tap } from 'rxjs';
import { soundRecords } from './records/sound-records';

/** A value that only its setter changes, for templates as a signal and for streams as an observable. */
export interface Held<T> extends Observable<T> {
  readonly value: T;
  readonly signal: Signal<T>;
}

/** Where answers come by `loadInto`, it goes by id, or sets what it names: made twice, it does no harm. */
export type Change<T> = (value: T) => T;

function changed<T>(value: T, changes: Change<T>[]): T {
  return changes.reduce((sofar, change) => change(sofar), value);
}

class HeldValue<T> extends BehaviorSubject<T> implements Held<T> {
  readonly signal: WritableSignal<T>;
  readonly changes = new Subject<Change<T>>();
  /** Some value has been published in this session. */
  isKnown = false;
  /** What holds without the changes that nobody has answered yet. */
  sure: T;
  private readonly unanswered = new Set<Change<T>>();

  constructor(private readonly initial: T) {
    super(initial);
    this.sure = initial;
    this.signal = signal(initial);
  }

  override next(value: T): void {
    this.isKnown = true;
    this.sure = value;
    const shown = changed(value, [...this.unanswered]);
    this.signal.set(shown);
    super.next(shown);
  }

  change(change: Change<T>): void {
    this.changes.next(change);
    this.next(change(this.sure));
  }

  async changeIf(deed: Promise<boolean>, change: Change<T>): Promise<void> {
    this.unanswered.add(change);
    this.next(this.sure);
    const isDone = await deed.catch(() => false);
    // The guest who wanted it may have left.
    if (!this.unanswered.delete(change)) return;
    if (isDone) this.change(change);
    else this.next(this.sure);
  }

  reset(): void {
    this.unanswered.clear();
    this.next(this.initial);
    this.isKnown = false;
  }
}

export function held<T>(initial: T): Held<T> {
  return new HeldValue(initial);
}

/** Publishes on a stream; the store that owns the stream is the only caller. */
export function publish<T>(stream: Held<T>, value: T): void {
  (stream as HeldValue<T>).next(value);
}

export function setter<T>(stream: Held<T>): (value: T) => void {
  return (value) => publish(stream, value);
}

/** For a list that came from outside: an entry that lacks one of these fields costs no other its place. */
export function listSetter<T extends object>(stream: Held<T[]>, ...fields: (keyof T)[]): (list: T[]) => void {
  return (list) => publish(stream, soundRecords<T>(list, ...fields));
}

/** The same for the list of an answer: see `loadInto`. */
export function listLoader<T extends object>(stream: Held<T[]>, ...fields: (keyof T)[]) {
  return <Answer>(pick: (answer: Answer) => T[] | undefined) =>
    loadInto<T[], Answer>(stream, (answer) => {
      const list = pick(answer);
      return list && soundRecords<T>(list, ...fields);
    });
}

export function changer<T>(stream: Held<T>): (how: Change<T>, deed?: Promise<boolean>) => void {
  return (how, deed) => change(stream, how, deed);
}

/**
 * Changes what is held, for good: an answer that was asked for before does not take it back. What hangs on a deed shows at
 * once, stays while the deed is on its way, and goes when it is not done.
 */
export function change<T>(stream: Held<T>, how: Change<T>, deed?: Promise<boolean>): void {
  const source = stream as HeldValue<T>;
  if (deed) void source.changeIf(deed, how);
  else source.change(how);
}

/** Emits with each of those changes. */
export function changesOf(stream: Held<unknown>): Observable<unknown> {
  return (stream as HeldValue<unknown>).changes;
}

/** Whether anything has been published for this guest. */
export function isKnown(stream: Held<unknown>): boolean {
  return (stream as HeldValue<unknown>).isKnown;
}

/**
 * Publishes what an answer says, with the changes made since it was asked for. Where it says nothing, all stays; one that
 * says only a part can add to what holds `sofar`.
 */
export function loadInto<T, Answer>(
  stream: Held<T>,
  pick: (answer: Answer, sofar: T) => T | undefined,
): MonoTypeOperatorFunction<Answer> {
  const source = stream as HeldValue<T>;
  return (answer$) =>
    defer(() => {
      const missed: Change<T>[] = [];
      const listening = source.changes.subscribe((change) => missed.push(change));
      return answer$.pipe(
        tap((answer) => {
          const value = pick(answer, source.sure);
          if (value !== undefined) publish(stream, changed(value, missed));
        }),
        finalize(() => listening.unsubscribe()),
      );
    });
}

/** Back to the value that every launch starts with. */
export function reset(stream: Held<unknown>): void {
  (stream as HeldValue<unknown>).reset();
}

/** Whether a price is more than the guest has. Before the first answer that is not known, and they may have plenty. */
export function fallsShort(sum: Held<number>, price: number): boolean {
  return isKnown(sum) && sum.value < price;
}
