import { Switch } from '../core/records/settings';

/** A gathering at an outlet, which others may join. */
export interface PartyRoom {
  no: number;
  party_title?: string;
  party_description?: string;
  /** The name of the outlet. */
  location?: string;
  location_id?: string;
  country?: string;
  date?: string | number;
  time?: string;
  occasion?: string;
  /** "Female only", "Male only" or "Both"; without one, everybody may join. */
  gender?: string;
  /** Only the host reads it; for others it tells that there is one. */
  password?: string;
  vipseat?: string;
  capacity?: number;
  /** How many have joined. */
  join?: number;
  userid?: string;
  user_name?: string;
  user_photo?: string;
  /** In lists. */
  host_photo?: string;
  /** In lists: above 0 where the guest takes part. */
  own?: number;
  /** 1 once the package has been redeemed. */
  claim?: Switch;
  vouchers?: Treat[];
  package_name?: string;
  price_buy?: number;
}

/** What a package has for the table. */
export interface Treat {
  name?: string;
  photo?: string;
}

export interface PartyRoomMember {
  no: number;
  userid: string;
  user_name?: string;
  user_photo?: string;
}

/** As a room is stored, the first one chosen from the start. */
export const occasions = [
  "let's get drunk tonight",
  "It's my birthday!",
  'chill drink',
  'Single & ready to mingle',
  'Others',
];

export const genders = ['Female only', 'Male only'];

/** What a record says in words of ours reads in the guest's language. */
export const wordOf = (said = ''): string =>
  [...occasions, ...genders].includes(said) ? `party.${said}` : said;

const bands: Record<string, string> = {
  "It's my birthday!": '#fa4c56, #ffcd6a',
  "let's get drunk tonight": '#82cbff, #2686ff',
  'chill drink': '#f36de0, #ee5859',
};

/** The colours of an occasion. */
export const bandOf = (occasion = ''): string =>
  `linear-gradient(to right, ${bands[occasion] ?? '#7269fa, #aa63b2'})`;

/** -00000042; nothing for a number that has no room there. */
export function roomNumber(no?: number): string {
  const digits = String(no || 0);
  return digits.length > 8 ? '' : `-${digits.padStart(8, '0')}`;
}

/** The open rooms that a guest looks for, by title, number and outlet. */
export function openRooms(rooms: PartyRoom[], keyword: string, outlet?: { name: string }): PartyRoom[] {
  const wanted = keyword.toLowerCase();
  return rooms.filter(
    ({ own, country, party_title = '', no, location }) =>
      own === 0 &&
      country === 'malaysia' &&
      (party_title + roomNumber(no)).toLowerCase().includes(wanted) &&
      (!outlet || location === outlet.name),
  );
}

export const ownRooms = (rooms: PartyRoom[]): PartyRoom[] => rooms.filter(({ own = 0 }) => own > 0);

/** The members and the free seats, ten to a slide. */
export function slidesOf(members: PartyRoomMember[], capacity = 0): (PartyRoomMember | undefined)[][] {
  const free = Math.max(0, capacity - members.length);
  const seats = [...members, ...Array<undefined>(free).fill(undefined)];
  return Array.from({ length: Math.ceil(seats.length / 10) }, (_, slide) =>
    seats.slice(slide * 10, slide * 10 + 10),
  );
}
