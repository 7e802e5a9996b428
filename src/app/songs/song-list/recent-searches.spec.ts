import { RecentSearches } from './recent-searches';

const stored = () => JSON.parse(localStorage.getItem('KsearchHistory') ?? 'null');
const texts = ({ shown }: RecentSearches) => shown().map(({ search }) => search);

describe('the recent searches', () => {
  it('show the newest eight, and know a text again whatever its case and blanks', () => {
    const recent = new RecentSearches();
    ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h'].forEach((text, date) => recent.add(text, date));
    recent.add(' C ', 50);
    expect(texts(recent)).toEqual(['h', 'g', 'f', 'e', 'd', 'c', 'b', 'a']);
    recent.add('Moon', 60);
    expect(texts(recent)).toEqual(['Moon', 'h', 'g', 'f', 'e', 'd', 'c', 'b']);
    expect(texts(new RecentSearches())).toEqual(texts(recent));
  });

  it('are gone for good once cleared, and begin anew where the storage holds something else', () => {
    const recent = new RecentSearches();
    recent.add('Moon');
    recent.clear();
    expect([texts(recent), stored()]).toEqual([[], []]);
    localStorage.setItem('KsearchHistory', '{"no":"list"}');
    expect(texts(new RecentSearches())).toEqual([]);
  });
});
