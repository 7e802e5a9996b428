/*
 * Compares the two sets of settings, one of which takes the other's place in a release.
 */
import * as local from './environment';
import * as release from './environment.production';

it('a release has every setting that the app reads, and none of this machine', () => {
  // This goes one way: the release may export more, as it does with `moreHosts`.
  expect(Object.keys(release)).toEqual(expect.arrayContaining(Object.keys(local)));
  expect(JSON.stringify(release)).not.toContain('localhost');
});
