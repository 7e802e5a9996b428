import { BehaviorSubject, Observable } from 'rxjs';

/** A stream with a current value: a new subscriber gets it at once, and only a setter changes it. */
export interface Held<T> extends Observable<T> {
  readonly value: T;
}

class HeldValue<T> extends BehaviorSubject<T> implements Held<T> {
  constructor(readonly initial: T) {
    super(initial);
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

/** Back to the value that every launch starts with. */
export function reset(stream: Held<unknown>): void {
  const source = stream as HeldValue<unknown>;
  source.next(source.initial);
}
