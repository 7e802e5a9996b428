/*
 * Checks that PeopleFilters takes its first values from the guest and the outlet, keeps what is
 * then chosen by hand, and replaces a choice when what it was derived from really changes.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { Franchise } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { storedOutlet } from '../../core/session/here';
import { PeopleFilters } from './people-filters';

it('the filters begin with what the guest is and where, and then stay as the guest sets them', () => {
  // Written before the services are injected, so the key is already stored when they are created.
  storedOutlet.write('china-1');
  TestBed.configureTestingModule({ providers: [appProviders, PeopleFilters] });
  runAs('china');
  const data = TestBed.inject(ChinaDataService);
  const filters = TestBed.inject(PeopleFilters);
  const all = () => `${filters.country()} ${filters.outlet()} ${filters.gender()}`;
  const outlets = [{ id: '1', key: 'china-1', country: 'china' }] as Franchise[];

  // Neither the outlets nor the gender is known yet, so the fallbacks show.
  expect(all()).toBe('malaysia All All');
  data.updateNewUser({ uid: '1', gender: 'Female' });
  data.updateFranchises(outlets);
  expect(all()).toBe('china china-1 Male');

  filters.countryChange('hongkong');
  filters.gender.set('Others');
  // New objects, but with the same gender and outlet key: the choices must survive them.
  data.updateNewUser({ uid: '1', gender: 'Female', kgem_balance: 5 });
  data.updateFranchises(outlets.map((outlet) => ({ ...outlet })));
  expect(all()).toBe('hongkong All Others');

  // Just the gender differs now, so that filter alone starts over.
  data.updateNewUser({ uid: '1', gender: 'Male' });
  expect(all()).toBe('hongkong All Female');
});
