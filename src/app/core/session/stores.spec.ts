/*
 * Runs the session stores through their update calls and reads the results back from the values
 * they hold. Balance, language and the clearing of a user go through one loop for both editions.
 * The gift slot table feeds the same amounts to both stores, which take them through different
 * calls but must reach the same rest. The remaining cases concern China alone: using a slot, the
 * order of the queue, and the counting of passes.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Badge, Voucher } from '../records/user';
import { ChinaDataService } from './china-data.service';
import { DataService } from './data.service';

describe('what the stores of both editions share', () => {
  const stores = { international: DataService, china: ChinaDataService };

  for (const [name, type] of Object.entries(stores)) {
    it(`${name}: adds the whole part of an amount, given as a number or as text`, () => {
      const store = TestBed.inject<DataService | ChinaDataService>(type);
      store.initializeKGEMBalance(100);
      // The fraction is dropped before adding, and text counts as a number: 100 + 12 - 5 = 107.
      store.updateKGEMBalance(12.7);
      store.updateKGEMBalance('-5');
      expect(store.kgemBalance.value).toBe(107);
    });

    it(`${name}: has the language stored before anyone hears of it`, () => {
      const store = TestBed.inject<DataService | ChinaDataService>(type);
      const stored: (string | null)[] = [];
      // Reads the storage at the moment of each emission. The subscription itself gives the first
      // entry, null; the second would be null too if the store emitted before it wrote.
      store.language.subscribe(() => stored.push(localStorage.getItem('language')));
      store.updateLanguage('Japanese');
      expect(stored).toEqual([null, 'Japanese']);
    });

    it(`${name}: leaves nothing of a user for the next one`, () => {
      const store = TestBed.inject<DataService | ChinaDataService>(type);
      store.changeUser({ uid: '7' });
      store.initializeKPointBalance(50);
      store.updateVouchers([{ id: 1 } as Voucher]);
      store.updateStripeCard({ data: [{ id: 'c1', card: { last4: '4242' } }] });
      store.updateCountryBadges([{ id: 1, using_title: 1 } as Badge]);
      // The country belongs to the device's choice and not to the user, so it is the one value
      // here that must outlive forgetUser.
      store.updateCountry('malaysia');
      store.forgetUser();
      expect([store.user.value, store.kpointBalance.value]).toEqual([{}, 0]);
      expect([store.voucherInfo.value, store.countryBadges.value]).toEqual([[], []]);
      expect(store.cardNumbers.value).toEqual([]);
      expect(store.countryInfo.value).toBe('malaysia');
    });
  }
});

describe('gift slots', () => {
  // Held and gift are summed, each full limit earns a slot, and the remainder stays: 0 + 600 with
  // a limit of 250 gives 2 slots and 100. Without a limit 10,000 applies, so 9,000 + 2,500 leaves
  // 1,500.
  const gifts = [
    { held: 9_000, gift: 2_500, limit: undefined, slots: 1, rest: 1_500 },
    { held: 0, gift: 25_000, limit: 10_000, slots: 2, rest: 5_000 },
    { held: 0, gift: 100, limit: 10_000, slots: 0, rest: 100 },
    { held: 0, gift: 600, limit: 250, slots: 2, rest: 100 },
  ];

  for (const { held, gift, limit, slots, rest } of gifts) {
    it(`${gift} points on top of ${held} earn ${slots} with a limit of ${limit}`, () => {
      const international = TestBed.inject(DataService);
      const china = TestBed.inject(ChinaDataService);
      international.updateCountrySettings({ gslot: { limit } });
      china.updateCountrySettings({ gslot: { limit } });

      international.updateGslotAccumulative(held);
      international.addGslotAccumulative(gift);
      expect(international.gslotQtySubscribe.value).toBe(slots);
      expect(international.gslotAccumulativeSubscribe.value).toBe(rest);
      // An expiry is set only when a slot was earned.
      expect(international.gslotExpirySubscribe.value > 0).toBe(slots > 0);

      china.updateGslot({ accumulative: held }, 'object');
      china.updateGslot(gift, 'accumulative');
      // With 0 slots the spread adds nothing, so the quantity is then left unchecked.
      expect(china.gslotInfo.value).toMatchObject({ accumulative: rest, ...(slots && { qty: slots }) });
    });
  }

  it('using a China slot leaves the time it runs out', () => {
    const store = TestBed.inject(ChinaDataService);
    store.updateGslot({ qty: 2, expiry: 99 }, 'object');
    // With 'qty' the number is added to what is there, so 2 becomes 1; with 'object' the fields
    // are set.
    store.updateGslot(-1, 'qty');
    expect(store.gslotInfo.value).toEqual({ qty: 1, expiry: 99 });
  });
});

describe('the China song queue', () => {
  it('keeps the order of the keys and changes entries in place', () => {
    const store = TestBed.inject(ChinaDataService);
    const type = 'singing';
    store.updateCurrentSongList([
      { key: '102', type },
      { key: '103', type },
    ]);
    // Added last, yet it must stand first, since its key is the lowest.
    store.addNewSongQueue({ key: '101', type, name: 'first' });
    store.updateSongQueue({ key: '103', type, name: 'changed' });
    // An update for a key that is not queued must not add an entry.
    store.updateSongQueue({ key: '999', type, name: 'unknown' });
    // The number 102 has to match the key '102', which is text.
    store.deleteSongQueue(102);
    expect(store.currentSongList.value.map(({ key, name }) => `${key} ${name}`)).toEqual([
      '101 first',
      '103 changed',
    ]);
  });

  it('knows what has changed while the whole queue was on its way', () => {
    const store = TestBed.inject(ChinaDataService);
    const type = 'singing';
    // A Subject holds the answer back, so that both changes happen while the load is open.
    const answer = new Subject<{ key: string; type: string }[]>();
    store.loadSongQueueFrom(answer).subscribe();
    store.deleteSongQueue('101');
    store.addNewSongQueue({ key: '103', type });
    // The answer still lists 101 and lacks 103. The deletion and the addition made meanwhile must
    // win over it.
    answer.next([
      { key: '101', type },
      { key: '102', type },
    ]);
    expect(store.currentSongList.value.map(({ key }) => key)).toEqual(['102', '103']);
  });

  it('counts passes by adding, and back to none with 0', () => {
    const store = TestBed.inject(ChinaDataService);
    store.updateExpressPass(-1);
    expect(store.expressPass.value).toBe(-1);
    // Adding 0 would leave -1, so 0 has to act as a reset.
    store.updateExpressPass(0);
    expect(store.expressPass.value).toBe(0);
  });
});
