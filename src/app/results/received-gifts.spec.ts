import { received } from './received-gifts';

it('adds up what the audience gave', () => {
  const gifts = [
    { uid: 'a', kcredit: 10.6, kpoint: 5, rpmultiplier: 2 },
    { uid: 'b', kcredit: 20.6, kpoint: 9.5, rpmultiplier: 3 },
  ];
  expect(received({}, gifts)).toMatchObject({ totalscore: 31, orimark: 14, multiplier: 2 });
  expect(received({}, gifts).rewardList[0].uid).toBe('b');
  expect(received({}, [])).toMatchObject({ totalscore: 0, multiplier: 1 });
});
