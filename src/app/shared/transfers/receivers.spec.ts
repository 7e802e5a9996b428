import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { TokenService } from '../../core/account/token.service';
import { RecentReceivers } from './receivers';

const entry = (uid: string, date: number) => ({ user: { uid, name: uid }, date });
const keep = (...entries: unknown[]) => localStorage.setItem('KrecentUsers', JSON.stringify(entries));
const stored = () => JSON.parse(localStorage.getItem('KrecentUsers') ?? 'null');
const shown = (receivers: RecentReceivers) => receivers.shown().map(({ user }) => user.uid);

describe('the recent receivers', () => {
  beforeEach(() => void TestBed.configureTestingModule({ providers: appProviders }));
  afterEach(() => localStorage.clear());

  it('are the eight newest; of two at the same time, the one stored later', () => {
    keep(null, ...Array.from({ length: 12 }, (_, index) => entry(`u${index}`, Math.floor(index / 2))));
    const receivers = TestBed.inject(RecentReceivers);
    expect(shown(receivers)).toEqual(['u11', 'u10', 'u9', 'u8', 'u7', 'u6', 'u5', 'u4']);
    receivers.remove(receivers.shown()[0]);
    expect(stored()).toHaveLength(7);
  });

  it('take in somebody new, leave those who are there, and go with the guest', () => {
    keep(entry('a', 1), entry('b', 2));
    const receivers = TestBed.inject(RecentReceivers);
    receivers.add({ uid: 'a' }, 3);
    receivers.add({ uid: 'c' }, 3);
    expect(shown(receivers)).toEqual(['c', 'b', 'a']);
    TestBed.resetTestingModule();
    const later = TestBed.inject(RecentReceivers);
    expect(shown(later)).toEqual(['c', 'b', 'a']);
    TestBed.inject(TokenService).logout();
    expect(shown(later)).toEqual([]);
  });
});
