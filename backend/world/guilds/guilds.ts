import { aDay } from '../days.ts';
import { type Authority, type Right, type Role, firstAuthority } from './guild-roles.ts';
import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';

export interface Member {
  person: Person;
  role: Role;
  joined: number;
  /** In points: what gifts have brought others, and this one. */
  given: number;
  received: number;
}

interface JoinRequest {
  no: number;
  person: Person;
  date: number;
}

export interface Invitation extends JoinRequest {
  from: Person;
  /** With one, the guest may enter at once; else only ask to. */
  role: Role | '';
}

export interface Guild {
  no: number;
  name: string;
  description: string;
  photo: string;
  experience: number;
  /** So many may be members. */
  places: number;
  authority: Authority[];
  members: Member[];
  requests: JoinRequest[];
  invitations: Invitation[];
}

/** The experience with which each level begins. */
export const guildLevels = [0, 2000, 6000, 12_000, 20_000, 32_000, 50_000, 75_000];

export const levelAt = (experience: number) => guildLevels.filter((from) => from <= experience).length;

/** What members have to gather for each level of their own, and the K POINT that it brings them. */
export const tiers = [
  [0, 0],
  [500, 50],
  [1500, 100],
  [3000, 200],
  [6000, 400],
  [12_000, 800],
  [25_000, 1500],
].map(([point_from, bonus], tier) => ({ tier, point_from, bonus }));

export const scoreOf = ({ given, received }: Member) => given + received;

export const tierOf = (member: Member) =>
  tiers.filter(({ point_from }) => point_from <= scoreOf(member)).length - 1;

const sketches: [name: string, description: string, experience: number, places: number][] = [
  ['月下和声', '每周五晚上，在月光里唱到最后一首。', 19_999, 30],
  ['午夜电台', '点一首歌，说一段话。', 41_300, 20],
  ['星河合唱团', '四个声部，一条星河。', 28_450, 40],
  ['老歌回声', '只唱比我们年纪大的歌。', 16_800, 20],
  ['不插电', '一把吉他就够了。', 11_250, 2],
  ['南风集', '粤语歌爱好者的小客厅。', 9_400, 20],
  ['破音俱乐部', '高音上不去，快乐上得去。', 7_150, 30],
  ['云上走调', '跑调也要跑得好看。', 4_600, 20],
  ['霓虹练歌房', '今晚练的歌，周末上台唱。', 2_300, 20],
  ['麦浪', '刚成立，正在找第一批歌友。', 350, 20],
];

/** Somebody, or their guild, has reached a new level. */
export interface Rise {
  person: Person;
  guild: Guild;
  tier?: number;
  level?: number;
}

class Guilds {
  readonly all: Guild[];
  private readonly watchers: ((rise: Rise) => void)[] = [];
  private readonly world: World;
  /** Requests and invitations are numbered together, above the other notices of an inbox. */
  private lastNo = 1000;

  constructor(world: World) {
    this.world = world;
    this.all = sketches.map(([name, description, experience, places], index) => ({
      no: 71 + index,
      name,
      description,
      experience,
      places,
      photo: world.picture('crest', name),
      authority: firstAuthority(),
      members: [],
      requests: [],
      invitations: [],
    }));
    this.settle();
  }

  get(no: unknown): Guild | undefined {
    return this.all.find((guild) => String(guild.no) === String(no));
  }

  /** The one with the most experience first. */
  ranked(): Guild[] {
    return this.all.toSorted((a, b) => b.experience - a.experience);
  }

  /** Whether there was room for somebody who has no guild yet. */
  enter(guild: Guild, person: Person, role: Role = 'Member', joined = Date.now()): boolean {
    if (person.guild || guild.members.length >= guild.places) return false;
    guild.members.push({ person, role, joined, given: 0, received: 0 });
    person.guild = guild;
    for (const other of this.all) {
      other.requests = other.requests.filter((request) => request.person !== person);
      other.invitations = other.invitations.filter((invitation) => invitation.person !== person);
    }
    return true;
  }

  leave(person: Person): void {
    if (!person.guild) return;
    person.guild.members = person.guild.members.filter((member) => member.person !== person);
    person.guild = undefined;
  }

  /** What a gift brings whoever gave or got it counts for them and for their guild. */
  credit(person: Person, by: 'given' | 'received', points: number): void {
    const { guild } = person;
    const member = membershipOf(person);
    if (!guild || !member) return;
    const before = { level: levelAt(guild.experience), tier: tierOf(member) };
    member[by] += points;
    guild.experience += points;
    const now = { level: levelAt(guild.experience), tier: tierOf(member) };
    const rise = {
      ...(now.level > before.level && { level: now.level }),
      ...(now.tier > before.tier && { tier: now.tier }),
    };
    if (Object.keys(rise).length) this.watchers.forEach((watch) => watch({ person, guild, ...rise }));
  }

  onRise(watcher: (rise: Rise) => void): void {
    this.watchers.push(watcher);
  }

  ask(guild: Guild, person: Person, date = Date.now()): JoinRequest {
    const request = { no: ++this.lastNo, person, date };
    guild.requests.push(request);
    return request;
  }

  /** Only those who may accept members offer a role. */
  invite(person: Person, from: Person, date = Date.now()): boolean {
    const { guild } = from;
    if (!guild || person.guild || guild.invitations.some((open) => open.person === person)) return false;
    const role = may(from, 'acceptApplication') ? 'Member' : '';
    guild.invitations.push({ no: ++this.lastNo, person, from, role, date });
    return true;
  }

  invitationsOf(person: Person): (Invitation & { guild: Guild })[] {
    return this.all.flatMap((guild) =>
      guild.invitations.filter((open) => open.person === person).map((open) => ({ ...open, guild })),
    );
  }

  /** Some of the cast and most of the crowd have found their guild. */
  private settle(): void {
    const { people, chance } = this.world;
    const someone = (place: number) => people.whoever(`cn-${String(place).padStart(2, '0')}`)!;
    const [home, ...others] = this.all;
    const enter = (guild: Guild, place: number, role: Role, age: number) => {
      this.enter(guild, someone(place), role, Date.now() - age * aDay);
      const member = guild.members.at(-1)!;
      member.given = chance.whole(2, 90) * 20;
      member.received = chance.whole(2, 90) * 20;
    };
    const homely: [number, Role][] = [
      [1, 'Guild Master'],
      [3, 'Deputy'],
      [4, 'Member'],
      [9, 'Captain'],
      [10, 'Senior'],
      [11, 'Member'],
      [12, 'Member'],
    ];
    homely.forEach(([place, role], index) => enter(home, place, role, 400 - index * 37));
    others.forEach((guild, index) => {
      enter(guild, 13 + index * 2, 'Guild Master', 300 - index * 20);
      enter(guild, 14 + index * 2, 'Member', 120 - index * 10);
    });
    // The next gift lifts the first of the cast and the guild.
    Object.assign(membershipOf(someone(1))!, { given: 1999, received: 1000 });
    this.ask(home, someone(31), Date.now() - 2 * 3600_000);
    this.ask(home, someone(32), Date.now() - 3 * aDay);
    this.invite(someone(2), someone(3), Date.now() - 5 * 3600_000);
  }
}

/** Part of a world. Guilds are the China edition's. */
export const guilds = (world: World) => new Guilds(world);

export const membershipOf = (person: Person): Member | undefined =>
  person.guild?.members.find((member) => member.person === person);

export function authorityOf(person: Person): Authority | undefined {
  const role = membershipOf(person)?.role;
  return person.guild?.authority.find(({ name }) => name === role);
}

export const may = (person: Person, right: Right) => !!authorityOf(person)?.[right];

export const isMaster = (person: Person) => membershipOf(person)?.role === 'Guild Master';

/** As the user's record names it. */
export const guildOf = ({ guild }: Person) =>
  guild && { guildid: guild.no, guilddetails: { guild_name: guild.name, guild_photo: guild.photo } };
