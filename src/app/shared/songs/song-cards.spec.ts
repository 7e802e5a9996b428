/*
 * Checks how records of both backends become cards: how many singers stay, in which order the
 * cards come and whose names they carry.
 */
import { chinaSongCards, songCards } from './song-cards';

/**
 * Every path yields the singer Mei and itself as the title, so "Moon" reads "Mei - Moon" unless
 * the record has names.
 */
const names = { singer: () => 'Mei', title: (path = '') => path };
const singers = (count: number) => Array.from({ length: count }, (_, n) => ({ name: `s${n}`, picture: '' }));
const record = { song: 'Moon', firebase_key: 'k', date: 0 };

describe('the songs of a profile', () => {
  it('name as many singers as their kind has', () => {
    // Group texts call the name "singer", unlike the receiver lists, so the field is renamed
    // before it is written as JSON.
    const group = JSON.stringify(singers(6).map(({ name, picture }) => ({ singer: name, picture })));
    const cards = songCards(
      [
        { ...record, type: 'single', receiver: singers(2) },
        { ...record, type: 'duet', receiver: singers(3) },
        { ...record, type: 'multi', uids: group },
        { ...record, type: 'multi', uids: 'broken' },
      ],
      names,
    );
    // Two receivers are cut to one and three to two; all six of the group stay, and the unreadable
    // text gives nobody.
    expect(cards.map((card) => card.singers.length)).toEqual([1, 2, 6, 0]);
    const slots = ['single', 'duet', 'multi'].map((slot) => ({ ...record, slot, singers: singers(5) }));
    const inChina = chinaSongCards(
      slots.map((one) => ({ ...one, song_date: '1 月 1 日', time: '21:00' })),
      names,
    );
    expect(inChina.map((card) => card.singers.length)).toEqual([1, 2, 5]);
  });

  it('come with the latest first, and with the backend’s own names where it has some', () => {
    const cards = songCards(
      [
        { ...record, type: 'single', date: 1 },
        { ...record, type: 'single', date: 2, song_name: 'Star', singer_name: 'Arif' },
      ],
      names,
    );
    // The record with date 2 comes first although it was given last.
    expect(cards.map(({ song }) => song)).toEqual(['Arif - Star', 'Mei - Moon']);
  });
});
