import { dayText, timeText } from '../days.ts';

interface Movement {
  amount: number;
  date: number;
}

const dayOf = ({ date }: Movement) => dayText(date);

/** One page of a history as the China backend gives it: so many days, each with what happened on it. */
export function dayPage<T extends Movement>(
  all: T[],
  page: unknown,
  size: number,
  wordsFor: (movement: T) => { title: string; description: string },
) {
  const first = Number(page ?? 0) * size;
  return [...new Set(all.map(dayOf))].slice(first, first + size).map((day) => {
    const ofDay = all.filter((movement) => dayOf(movement) === day);
    return {
      transaction_date: day,
      records: ofDay.map((movement) => ({
        ...wordsFor(movement),
        amount: movement.amount,
        time: timeText(movement.date),
      })),
    };
  });
}
