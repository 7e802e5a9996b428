/*
 * Runs sample entries through the three shapes and checks what stays in the field: the typed text,
 * a shortened one, or the earlier 'before'.
 */
import { documentNumber, latinName, taxNumber } from './shapes';

const card = '000000-00-0000';

it.each([
  ['a national card', documentNumber('nric', card), '900101145678', '900101-14-5678'],
  ['a daughter’s name', latinName, 'Devi A/P Raman', 'Devi A/P Raman'],
  ['a name with an alias', latinName, "Tan @ D'Cruz Mei-Ling", "Tan @ D'Cruz Mei-Ling"],
  ['a name with a digit', latinName, 'Devi2', 'before'],
  ['a name in another script', latinName, '林美玲', 'before'],
  ['a tax number', taxNumber, 'IG12E45', 'IG12'],
  ['a passport', documentNumber('passport', card), 'A12345678', 'A12345678'],
  ['a card of a country without a mask', documentNumber('nric'), 'M123456(7)', 'M123456(7)'],
])('keeps the shape of %s', (_, shape, typed, kept) => {
  // documentNumber gives undefined for a passport or without a mask; the typed text then stands as
  // it is.
  expect(shape?.(typed, 'before') ?? typed).toBe(kept);
});
