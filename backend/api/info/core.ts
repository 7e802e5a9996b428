/*
 * Registers devices and describes countries and outlets. Both lookups hand their country to
 * countryRecord, so it looks the same in either answer, and both use refuse where nothing is
 * found.
 */
import { refuse } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import { accountGift } from '../../world/people/guests.ts';
import { screenPrices } from '../../world/stage/screen.ts';
import type { Country } from '../../world/house/countries.ts';

/** Countries, outlets and what is offered there. */
export default function ({ account }: Services) {
  // Hands the phone's own uuid back and stores nothing.
  account.post('/core/v1/device/register', { open: true }, ({ body }) => ({ uuid: body.uuid }));

  account.get('/core/v1/countries', ({ query, world }) =>
    countryRecord(world.countries.find(({ key }) => key === query.key) ?? refuse(30001, 'No such country.')),
  );

  account.get('/core/v1/outlets', ({ query, world }) => {
    const outlet = world.outlet(query.code) ?? refuse(30002, 'No such outlet.');
    // Relies on each outlet's country being in the list; there is no answer for one that isn't.
    const country = world.countries.find(({ key }) => key === outlet.country)!;
    const features = screenPrices(world.picture);
    return { code: outlet.id, name: outlet.name, features, country: countryRecord(country) };
  });
}

/**
 * Renames country_code to isoCode for the app. The account gift is the same for each country.
 */
function countryRecord({ key, name, country_code }: Country) {
  return { key, name, isoCode: country_code, kgAccountVerificationAllocated: accountGift };
}
