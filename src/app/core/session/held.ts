import { Signal, WritableSignal, signal } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { soundRecords } from '../records/sound-records';

/** A value that only its setter changes, for templates as a signal and for streams as an observable. */
export interface Held<T> extends Observable<T> {
  readonly value: T;
  readonly signal: Signal<T>;
}

class HeldValue<T> extends BehaviorSubject<T> implements Held<T> {
  readonly signal: WritableSignal<T>;

  constructor(readonly initial: T) {
    super(initial);
    this.signal = signal(initial);
  }

  override next(value: T): void {
    this.signal.set(value);
    super.next(value);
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

/** Back to the value that every launch starts with. */
export function reset(stream: Held<unknown>): void {
  const source = stream as HeldValue<unknown>;
  source.next(source.initial);
}
