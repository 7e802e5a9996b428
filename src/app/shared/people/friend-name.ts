import { Signal, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { GuestsHere } from './guests-here';

/** The name of somebody else at the outlet for whom the guest does something; none for the guest's own uid. */
export function friendName(uid: Signal<string | undefined>): Signal<string | undefined> {
  const people = inject(GuestsHere);
  const self = inject(Edition).user.signal;
  const friend = computed(() => (uid() === self().uid ? undefined : uid() || undefined));
  const here = loading(() => people.read(), friend);
  return computed(() => here.value()?.find((guest) => guest.uid === friend())?.name);
}
