import { Emblem } from '../../ui/emblems';

/** Somebody as their profile shows them, in either edition. */
export interface Person {
  name?: string;
  picture?: string;
  verified: boolean;
  emblems: Emblem[];
  /** What an SVIP level adds: a ground behind the picture, and pictures of its own. */
  background?: string;
  ornaments: string[];
  about: string;
  instagram?: string;
  facebook?: string;
  counts: Counts;
}

/** Undefined until they are known. */
export interface Counts {
  fans?: number;
  following?: number;
  /** In gems. */
  contributed?: number;
  received?: number;
}

/** What the page of fans and gifts calls each of the counts. */
export type CountKind = 'fan' | 'follow' | 'con' | 'gift';

/** Whom somebody has given the most, or who has given them. */
export interface Contributor {
  receiveruid?: string;
  name: string;
  picture?: string;
  total: number;
}

export interface Achievement {
  picture: string;
  title: string;
}

/** A link field may hold a single blank for none. */
export function linkOf(value: string | null | undefined): string | undefined {
  return value?.trim() || undefined;
}
