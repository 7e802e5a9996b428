import { Tree } from '../database/tree.ts';
import { type Picture, picturesOn } from '../files/pictures.ts';
import type { Push } from '../realtime/push.ts';
import { addCast } from './people/cast.ts';
import { type Country, type Edition, createCountries, isServed } from './house/countries.ts';
import { Evening } from './stage/evening.ts';
import { Guests } from './people/guests.ts';
import { Missions } from './house/missions.ts';
import { type Outlet, createOutlets } from './house/outlets.ts';
import { People } from './people/people.ts';
import { Chance } from './random.ts';
import { Performances } from './stage/performances.ts';
import { SongLibrary } from './songs/songs.ts';

/** The small world behind the services. It lives in memory and starts afresh with them. */
export class World {
  readonly assetHost: string;
  readonly picture: Picture;
  readonly chance = new Chance(7);
  readonly people = new People();
  readonly countries: Country[];
  readonly outlets: Outlet[];
  readonly songs: SongLibrary;
  readonly performances = new Performances(this);
  /** What the realtime database shows. */
  readonly tree = new Tree();
  /** Where the services' callers seem to be. */
  ipCountry = 'MY';

  readonly guests: Guests;
  readonly evening: Evening;
  readonly missions = new Missions(this);
  private readonly parts = new Map<unknown, unknown>();
  private readonly timers = new Set<NodeJS.Timeout>();

  constructor(assetHost: string, reaches: Push['reaches'] = () => false) {
    this.assetHost = assetHost;
    this.picture = picturesOn(assetHost);
    this.countries = createCountries(this.picture);
    this.outlets = createOutlets(this.picture);
    this.songs = new SongLibrary(this.picture);
    addCast(this.people, this.countries, this.picture, this.chance);
    this.guests = new Guests(this, reaches);
    this.evening = new Evening(this);
  }

  countriesOf(edition: Edition): Country[] {
    return this.countries.filter(({ key }) => isServed(key, edition));
  }

  outletsOf(edition: Edition): Outlet[] {
    return this.outlets.filter(({ country }) => isServed(country, edition));
  }

  /** By id, as the international edition names it, or by key. */
  outlet(name: string): Outlet | undefined {
    return this.outlets.find(({ id, key }) => id === name || key === name);
  }

  /** What an area keeps in this world: made when it is first asked for, and one for all who ask with the same function. */
  part<Part>(make: (world: World) => Part): Part {
    if (!this.parts.has(make)) this.parts.set(make, make(this));
    return this.parts.get(make) as Part;
  }

  /** Acts after a while, unless the world has ended by then. */
  later(milliseconds: number, act: () => unknown): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      act();
    }, milliseconds).unref();
    this.timers.add(timer);
  }

  end(): void {
    this.timers.forEach(clearTimeout);
  }
}
