/*
 * Checks the fallbacks and the limit: a rate of 0 becomes 0.1, a missing multiplier 2, and a draw
 * equal to the rate is still critical.
 */
import { hitOf, skillsOf } from './skill';

it('a skill without a critical rate hits critically one time in ten, for double', () => {
  const [skill] = skillsOf([
    { uuid: 'a', damage: 12, critical_rate: 0, artworks: [{ 'text-color': 'red' }] },
    null,
  ]);
  expect(skill).toMatchObject({ price: undefined, colours: { text: 'red' } });
  expect(hitOf(skill, 0.1)).toEqual({ critical: true, damage: 24 });
  expect(hitOf(skill, 0.11)).toEqual({ critical: false, damage: 12 });
});
