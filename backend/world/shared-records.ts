import type { Backend } from '../backend.ts';
import type { Country, Edition } from './house/countries.ts';
import type { Outlet } from './house/outlets.ts';
import type { Person } from './people/people.ts';

/** The records of which every area knows a part, each with what it is about. */
interface Subjects {
  appSettings: Edition;
  countrySettings: Country;
  outletSettings: Outlet;
  user: Person;
}

type Fields<Subject> = (subject: Subject, backend: Backend) => object;

export class SharedRecords {
  private readonly parts: { [Name in keyof Subjects]: Fields<Subjects[Name]>[] } = {
    appSettings: [],
    countrySettings: [],
    outletSettings: [],
    user: [],
  };

  add<Name extends keyof Subjects>(name: Name, fields: Fields<Subjects[Name]>): void {
    this.parts[name].push(fields);
  }

  /** All that the areas have added about one subject. */
  of<Name extends keyof Subjects>(name: Name, subject: Subjects[Name], backend: Backend): object {
    return Object.assign({}, ...this.parts[name].map((fields) => fields(subject, backend)));
  }
}
