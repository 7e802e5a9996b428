const pageSize = 20;

/** One page of what is newest first, after so many. */
export function pageFrom<T>(list: T[], offset: unknown): T[] {
  const from = Number(offset) || 0;
  return list.slice(from, from + pageSize);
}

/** The page of that number, from 0 on. */
export const pageOf = <T>(list: T[], page: unknown) => pageFrom(list, (Number(page) || 0) * pageSize);
