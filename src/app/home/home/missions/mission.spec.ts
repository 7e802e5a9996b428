/*
 * Runs one table of missions through buttonText and nextStep, with the expected step given once
 * for each edition. Every mission has an amount of 3, so an amounthit of 3 stands for a finished
 * one and anything less leads to where it is done.
 */
import { ReferralMission } from '../../../core/records/people';
import { buttonText, nextStep } from './mission';

const mission = (type: string, amounthit: number, status = 'pending'): ReferralMission => {
  return { no: 1, type, title: '', amount: 3, amounthit, status };
};
const toSongs = { route: 'song-list', query: { type: 'sing' } };

/**
 * The steps are typed unknown because a row expects either a word or a route object, which toEqual
 * compares by content.
 */
const cases: [ReferralMission, text: string, international: unknown, china: unknown][] = [
  [mission('sing', 3, 'Claimed'), 'referral.Done', 'show', 'claimed'],
  [mission('gift', 3, 'complete'), 'referral.Claim', 'redeem', 'redeem'],
  [mission('receivegift', 2), 'referral.Sing Now', toSongs, toSongs],
  [
    mission('topup', 0),
    'referral.Topup Now',
    { route: 'package2', query: { tab: 'package' } },
    { route: 'package2' },
  ],
  [mission('gift', 1), 'referral.Send Now', { route: 'gift' }, { route: 'gift' }],
];
for (const [given, text, international, china] of cases) {
  it(`a ${given.status} mission "${given.type}" with ${given.amounthit} of 3 offers "${text}"`, () => {
    expect(buttonText(given)).toBe(text);
    expect(nextStep(given, 'international')).toEqual(international);
    expect(nextStep(given, 'china')).toEqual(china);
  });
}
