import type { Outcome } from '../../world/stage/bookings.ts';

/** What came of an order for a place in a queue, as the booking pages read it. */
export function bookingAnswer(outcome: Outcome) {
  if ('slot' in outcome) return { success: true, data: outcome.slot.key };
  const { refused, price } = outcome;
  return {
    success: false,
    // The app has the words for each of them.
    message: `booking.${refused}`,
    amount: price,
    noticket: refused === 'no pass',
    nomoney: refused === 'no gems',
    finished: refused === 'no gift slot',
    back: ['slot taken', 'no gift slot', 'new price'].includes(refused),
  };
}
