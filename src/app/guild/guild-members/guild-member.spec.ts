/*
 * Holds byRole to a stable order by rank, and faultOf to its order of checks and to telling
 * members apart by uid.
 */
import { byRole, faultOf } from './guild-member';

const member = (uid: string, role: string) => ({ uid, name: 'Lin', role });

it('members stand by role, and within it as they came', () => {
  // The place becomes the uid, so '0' before '3' shows that two Members keep their order.
  const came = ['Member', 'Guild Master', 'Senior', 'Member', 'Deputy'].map((role, place) =>
    member(String(place), role),
  );
  expect(byRole(came).map(({ uid }) => uid)).toEqual(['1', '4', '2', '0', '3']);
});

it.each([
  ['Deputy', '1', undefined],
  ['Captain', '1', 'guild.Already is this role'],
  ['Deputy', '0', 'guild.Must have a Guild Master'],
  ['Guild Master', '0', undefined],
])('the role %s for member %s, though all have one name: %s', (role, uid, fault) => {
  const members = [member('0', 'Guild Master'), member('1', 'Captain')];
  expect(faultOf(role, members[Number(uid)], members)).toBe(fault);
});
