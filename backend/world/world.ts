import { Tree } from '../database/tree.ts';
import { type Picture, picturesOn } from '../files/pictures.ts';
import { addCast } from './cast.ts';
import { type Country, type Edition, createCountries, isServed } from './countries.ts';
import { badgeTable, svipTable } from './levels.ts';
import { type Outlet, createOutlets } from './outlets.ts';
import { People } from './people.ts';
import { Chance } from './random.ts';
import { membershipTiers } from './settings.ts';
import { type Song, createSongs } from './songs.ts';
import { houseRules, programmeTerms, refundAndDeletion, refundTerms } from './terms.ts';

/** The small world behind the services. It lives in memory and starts afresh with them. */
export class World {
  readonly assetHost: string;
  readonly picture: Picture;
  readonly chance = new Chance(7);
  readonly people = new People();
  readonly countries: Country[];
  readonly outlets: Outlet[];
  readonly songs: Song[];
  /** What the realtime database shows. */
  readonly tree = new Tree();
  /** Where the services' callers seem to be. */
  ipCountry = 'MY';

  constructor(assetHost: string) {
    this.assetHost = assetHost;
    this.picture = picturesOn(assetHost);
    this.countries = createCountries(this.picture);
    this.outlets = createOutlets(this.picture);
    this.songs = createSongs(this.picture);
    addCast(this.people, this.countries, this.picture, this.chance);
    this.fillTree();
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

  private fillTree(): void {
    for (const { key } of this.countries) {
      this.tree.set(`countries/${key}/new_svip`, svipTable(this.picture));
      this.tree.set(`countries/${key}/badges`, badgeTable(this.picture));
      this.tree.set(`countries/${key}/membershipPackage`, membershipTiers);
      this.tree.set(`countries/${key}/terms`, houseRules(key));
      this.tree.set(`countries/${key}/refund-terms`, refundTerms(key));
      this.tree.set(`countries/${key}/delection-terms`, refundAndDeletion(key));
      this.tree.set(`terms-s2e/${key}`, programmeTerms);
    }
    for (const { uid, identity } of this.people) if (identity) this.tree.set(`test_user/${uid}`, true);
  }
}
