import { Signal, WritableSignal, linkedSignal } from '@angular/core';

/** A copy of a record for a form. When the record is loaded anew, what the guest has changed stays. */
export function draftOf<T extends object>(record: Signal<T>): WritableSignal<T> {
  return linkedSignal<T, T>({
    source: record,
    computation: (loaded, last) => {
      if (!last) return loaded;
      const isChanged = ([name, value]: [string, unknown]) => value !== last.source[name as keyof T];
      return { ...loaded, ...Object.fromEntries(Object.entries(last.value).filter(isChanged)) };
    },
  });
}
