/*
 * Sets up the party packages and a handful of rooms, then lets guests find, enter and write in
 * them. The constructor works in a fixed order: packages first, because each room points to one of
 * them, then rooms, then the messages inside. Members and messages are numbered by counters that
 * all rooms share, so a number is not repeated from room to room. The host is known by place
 * alone, as the first member.
 */
import { aDay } from '../days.ts';
import type { Outlet } from './outlets.ts';
import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';

export interface PartyPackage {
  no: number;
  name: string;
  capacity: number;
  /** By the name of the outlet; only these offer it. */
  prices: Record<string, number>;
  vouchers: { name: string; photo: string }[];
  vipseat: 0 | 1;
}

export interface PartyMember {
  no: number;
  person: Person;
}

interface PartyMessage {
  id: number;
  partyid: number;
  sendby: string;
  user_name: string;
  msg: string;
  type: 'message';
  date: number;
}

/** What the host may change. */
export interface PartyTexts {
  party_title: string;
  party_description: string;
  occasion: string;
  gender: string;
  password: string;
  vipseat: string;
}

export interface PartyRoom extends PartyTexts {
  no: number;
  outlet: Outlet;
  date: number;
  time: string;
  package: PartyPackage;
  /** The host stands first. */
  members: PartyMember[];
  claimed: boolean;
  messages: PartyMessage[];
}

interface Sketch extends Partial<PartyTexts> {
  /** The host, then the others. */
  people: number[];
  /**
   * Days from today.
   */
  in: number;
  /**
   * The place in `served`, counted from 0, and not the package's `no`.
   */
  package: number;
}

const sketches: Sketch[] = [
  {
    party_title: '月光合唱夜',
    party_description: '带上你最拿手的那首歌。',
    occasion: 'chill drink',
    people: [9, 12],
    in: 2,
    package: 1,
  },
  {
    party_title: '晓雯的生日派对',
    party_description: '蛋糕我来准备，你们负责唱歌！',
    occasion: "It's my birthday!",
    people: [1, 10, 11, 14],
    in: 5,
    package: 1,
  },
  {
    party_title: '微醺星期五',
    party_description: '下班就来，唱到末班车。',
    occasion: "let's get drunk tonight",
    people: [13, 1, 15],
    in: 3,
    package: 0,
  },
  {
    party_title: '暗号是一首老歌',
    party_description: '知道密码的朋友请进。',
    password: '2468',
    occasion: 'Others',
    people: [16, 17],
    in: 4,
    package: 2,
  },
  {
    party_title: 'Duets only',
    party_description: 'Bring somebody to sing with.',
    occasion: 'Single & ready to mingle',
    people: [18, 19, 20, 21],
    in: 1,
    package: 0,
  },
];

/**
 * Prices follow the order of `partyOutlets`. A 0 or a missing entry leaves the outlet out: the
 * last package has 328, 0 and 298, so the first and third outlet offer it, the second and fourth
 * do not. In the items, the part after the colon becomes the voucher's name, while the whole
 * string goes to `picture`.
 */
const served: [name: string, capacity: number, prices: number[], vipseat: 0 | 1, items: string[]][] = [
  ['小聚套餐', 4, [88, 98, 88], 0, ['soda: 柠檬茶', 'supper: 炒面', 'ticket: 抽奖券']],
  [
    '欢唱套餐',
    8,
    [188, 208, 188, 168],
    1,
    ['mug: 气泡酒', 'supper: 拌面', 'soda: 柠檬茶', 'lamp: 荧光棒', 'ticket: 抽奖券'],
  ],
  ['通宵套餐', 12, [328, 0, 298], 1, ['beer: 啤酒塔', 'supper: 宵夜粥', 'soda: 柠檬茶', 'token: 娃娃机代币']],
];

/** Parties of the China edition are held in Singapore, every other outlet rests on one of the next days. */
export const partyOutlets = ({ outlets }: World): (Outlet & { notday?: number[] })[] =>
  outlets
    .filter(({ country }) => country === 'singapore')
    .map((outlet, place) => (place % 2 ? outlet : { ...outlet, notday: [Date.now() + 2 * aDay] }));

class PartyRooms {
  readonly packages: PartyPackage[];
  readonly all: PartyRoom[];
  private lastMember = 300;
  private lastMessage = 8000;

  constructor(world: World) {
    const outlets = partyOutlets(world);
    this.packages = served.map(([name, capacity, prices, vipseat, items], index) => ({
      no: 31 + index,
      name,
      capacity,
      vipseat,
      prices: Object.fromEntries(
        outlets.flatMap((outlet, place) => (prices[place] ? [[outlet.name, prices[place]]] : [])),
      ),
      vouchers: items.map((item) => ({ name: item.split(': ')[1], photo: world.picture('product', item) })),
    }));
    // Place 9 becomes 'cn-09'. The exclamation mark merely quiets the type checker, so every place
    // in a sketch has to belong to an existing person.
    const person = (place: number) => world.people.whoever(`cn-${String(place).padStart(2, '0')}`)!;
    // Defaults come first and the sketch's texts replace them; what follows the texts cannot be
    // overridden by a sketch. Rooms go round the first three outlets, so the fourth sketch is at
    // the first outlet again, with number 1210. Since the second outlet has no price for the last
    // package, a sketch that lands there should not choose it. The date is cut to midnight in the
    // server's time zone.
    this.all = sketches.map(({ people, in: days, package: chosen, ...texts }, index) => ({
      party_title: '',
      party_description: '',
      occasion: 'Others',
      password: '',
      gender: 'Both',
      vipseat: 'Normal Seating',
      ...texts,
      no: 1207 + index,
      outlet: outlets[index % 3],
      date: new Date(Date.now() + days * aDay).setHours(0, 0, 0, 0),
      time: '08:00 pm',
      package: this.packages[chosen],
      members: people.map((place) => this.memberOf(person(place))),
      claimed: false,
      messages: [],
    }));
    // Goes by the order of the sketches: person 1 is host of the second room and a guest in the
    // third. Moving a sketch would move these messages to another party.
    const [, own, joined] = this.all;
    this.say(own, person(10), '我带了荧光棒！', Date.now() - 2 * 3600_000);
    this.say(own, person(11), '谁和我合唱第一首？', Date.now() - 3600_000);
    this.say(joined, person(13), '星期五见！', Date.now() - 5 * 3600_000);
  }

  get(no: unknown): PartyRoom | undefined {
    return this.all.find((room) => String(room.no) === String(no));
  }

  /** Whether there was a seat. Whoever has one keeps it. */
  enter(room: PartyRoom, person: Person): boolean {
    // Asked before the capacity, so that a member can come back into a full room without taking a
    // second seat.
    if (seatOf(room, person)) return true;
    // The host counts too. 'Duets only' starts with four people in a package for four, so it takes
    // nobody else.
    if (room.members.length >= room.package.capacity) return false;
    room.members.push(this.memberOf(person));
    return true;
  }

  say(room: PartyRoom, { uid, name }: Person, msg: string, date = Date.now()): PartyMessage {
    const message: PartyMessage = {
      id: ++this.lastMessage,
      partyid: room.no,
      sendby: uid,
      user_name: name,
      msg,
      type: 'message',
      date,
    };
    room.messages.push(message);
    return message;
  }

  /** What a shared room looks like in a chat. */
  cardOf(no: unknown): object[] {
    const room = this.get(no);
    if (!room) return [];
    const { name, picture } = hostOf(room);
    return [{ name, picture, party_title: room.party_title, no: room.no, location: room.outlet.name }];
  }

  private memberOf(person: Person): PartyMember {
    return { no: ++this.lastMember, person };
  }
}

export const partyRooms = (world: World) => new PartyRooms(world);

/**
 * Relies on a room having at least one member; newcomers are added at the end, so the host stays
 * in front.
 */
export const hostOf = ({ members }: PartyRoom): Person => members[0].person;

/**
 * Compares the object itself: a copy of a person with the same uid has no seat.
 */
export const seatOf = ({ members }: PartyRoom, person: Person): PartyMember | undefined =>
  members.find((member) => member.person === person);
