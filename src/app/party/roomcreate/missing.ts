/** What a party needs, in the order in which the guest is told. */
const needs = {
  party_title: { title: 'swal.Party Title Missing', text: 'swal.Please give a title for your party' },
  date: { title: 'swal.Party Date Missing', text: 'swal.Please pick a date' },
  outlet: { title: 'swal.Party Location Missing', text: 'swal.Please select an outlet' },
  package: { title: 'swal.Party Package Missing', text: 'swal.Please select a package' },
  occasion: { title: 'swal.Party Occasion Missing', text: 'swal.Please select an occasion' },
};

/** What is said of the first thing that a party still lacks. */
export function missingIn(party: Record<keyof typeof needs, unknown>) {
  const first = (Object.keys(needs) as (keyof typeof needs)[]).find((need) => !party[need]);
  return first && needs[first];
}
