/*
 * Checks three pure helpers with tables of cases: how room numbers are written, which rooms a
 * search finds, and how seats fall into slides.
 */
import { PartyRoom, openRooms, roomNumber, slidesOf } from './room';

describe('room', () => {
  // Eight digits still fit; nine give an empty text.
  it.each([
    [42, '-00000042'],
    [12345678, '-12345678'],
    [undefined, '-00000000'],
    [123456789, ''],
  ])('shows the number %s as "%s"', (no, shown) => expect(roomNumber(no)).toBe(shown));

  const room = (no: number, fields: Partial<PartyRoom> = {}): PartyRoom => ({
    no,
    own: 0,
    country: 'malaysia',
    party_title: 'Party',
    location: 'Quay Nine',
    ...fields,
  });

  // Title and number are searched as one text, so "Y-00000005" matches across their seam. Outlet
  // names must match in case.
  it.each([
    ['', undefined, [5, 50]],
    ['00005', undefined, [5, 50]],
    ['Y-00000005', undefined, [5]],
    ['', 'Quay Nine', [5]],
    ['', 'quay nine', []],
  ])('finds by "%s" at %s the rooms %j', (keyword, name, found) => {
    // Rooms 7 and 8 must stay hidden: one is the guest's own, one lies elsewhere.
    const rooms = [
      room(5),
      room(50, { location: 'East' }),
      room(7, { own: 1 }),
      room(8, { country: 'china' }),
    ];
    const shown = openRooms(rooms, keyword, name ? { name } : undefined);
    expect(shown.map(({ no }) => no)).toEqual(found);
  });

  it.each([
    [3, 8, [8]],
    [11, 12, [10, 2]],
    [5, 4, [5]],
    [0, undefined, []],
  ])('seats %i members of %s', (count, capacity, slides) => {
    const members = Array.from({ length: count }, (_, no) => ({ no, userid: `${no}` }));
    expect(slidesOf(members, capacity).map(({ length }) => length)).toEqual(slides);
  });
});
