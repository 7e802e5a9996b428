/*
 * Checks against the browser's own localStorage how recent searches are ordered, kept and divided
 * among guests. Opening the list again stands for the next page of the app, which knows nothing
 * but what was stored. The guest is a signal that the tests share, and a list reads it once, when
 * it is made.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Guest } from '../../core/user/guest';
import { RecentSearches } from './recent-searches';

const uid = signal('7');
const open = () => TestBed.runInInjectionContext(() => new RecentSearches());
const stored = () => JSON.parse(localStorage.getItem('KsearchHistory') ?? 'null');
const texts = ({ shown }: RecentSearches) => shown().map(({ search }) => search);

describe('the recent searches', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [{ provide: Guest, useValue: { uid } }] }));

  it('show the newest eight, and know a text again whatever its case and blanks', () => {
    const recent = open();
    ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h'].forEach((text, date) => recent.add(text, date));
    // Trimmed and in lower case this is "c", so the entry keeps its old date 2 and its place; the
    // date 50 is dropped.
    recent.add(' C ', 50);
    expect(texts(recent)).toEqual(['h', 'g', 'f', 'e', 'd', 'c', 'b', 'a']);
    recent.add('Moon', 60);
    expect(texts(recent)).toEqual(['Moon', 'h', 'g', 'f', 'e', 'd', 'c', 'b']);
    expect(texts(open())).toEqual(texts(recent));
  });

  it('are gone for good once cleared, and begin anew where the storage holds something else', () => {
    const recent = open();
    recent.add('Moon');
    recent.clear();
    expect([texts(recent), stored()]).toEqual([[], []]);
    localStorage.setItem('KsearchHistory', '{"no":"list"}');
    expect(texts(open())).toEqual([]);
  });

  it('are neither shown to the next guest of the phone nor lost by what that one does', () => {
    open().add('Moon');
    uid.set('8');
    const next = open();
    expect(texts(next)).toEqual([]);
    next.add('Sun');
    // Clearing writes back the entries of other guests, so "Moon", stored under guest 7, outlives
    // what guest 8 does.
    next.clear();
    uid.set('7');
    expect(texts(open())).toEqual(['Moon']);
  });
});
