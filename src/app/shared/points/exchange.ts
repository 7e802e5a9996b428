/*
 * Ties each way of exchanging points, in each edition, to its backend paths and the body of its
 * order, and works out the rows that show the guest the result beforehand. `exchanges` is looked
 * up by mode and then by edition; the `order` found there turns the chosen package into a request.
 * `summaryOf` only calculates from the balances it is handed and checks nothing, so whether the
 * guest can afford the package has to be settled by the caller.
 */
import { formatNumber } from '@angular/common';
import { EditionName } from '../../core/edition';
import { CountrySettings } from '../../core/records/settings';
import { moneyText } from '../../core/texts/figures';
import { PointPackage } from './point-package';
import { SummaryRow } from './summary-sheet';

/** Points become money, or gems. */
export type ExchangeMode = 'withdraw' | 'convert';

export interface Exchange {
  packages: string;
  path: string;
  order(pack: PointPackage, country: string): object;
}

/** The tab of the singers pays out by it in both editions. */
export const payout = {
  path: '/api/insertwithdraw',
  // `charge` is the share, not the sum taken: money 10, fee 1 and fee_percent 0.1 give amount 10,
  // amount_actual 9 and charge 0.1. The fee comes off the money alone, so both point fields are
  // the same.
  order: ({ money = 0, fee = 0, fee_percent, kpoint }: PointPackage, country: string) => ({
    amount: money,
    amount_actual: money - fee,
    charge: fee_percent,
    kpoint,
    kpoint_actual: kpoint,
    country,
  }),
};

/**
 * China's orders name the package by its id alone; neither sums nor country go along.
 */
const byId = ({ id }: PointPackage) => ({ id });

export const exchanges: Record<ExchangeMode, Record<EditionName, Exchange>> = {
  withdraw: {
    international: { packages: '/user/getPackages', ...payout },
    china: { packages: '/user/getWithdrawPackages', path: '/user/convertKP2Money', order: byId },
  },
  convert: {
    international: {
      packages: '/user/getPackages',
      path: '/api/transfergem',
      order: ({ gem, kpoint }, country) => ({ kgem: gem, kpoint, country }),
    },
    china: { packages: '/user/getConvertPackages', path: '/user/convertKP2KG', order: byId },
  },
};

/**
 * A `gem` of 0 counts as given, since ?? passes over only null and undefined.
 */
export const gemsOf = ({ gem, kgem }: PointPackage) => gem ?? kgem ?? 0;

/** 100 × 0.07 would be 7.000000000000001. */
export const feeRate = ({ fee_percent = 0 }: PointPackage) => Number((100 * fee_percent).toFixed(6));

const short = (value: number) => formatNumber(value, 'en-US', '1.0-1');
/**
 * Up to three decimals, where `short` keeps one: 1234.5678 becomes 1,234.568 here and 1,234.6
 * there.
 */
const points = (value: number) => formatNumber(value, 'en-US', '1.0-3');

/** What the points would be, paid out. */
export const worthOf = (points: number, { sing_2_earn_rate: rate, displayCurrency }: CountrySettings) =>
  moneyText(rate ? points / rate : 0, displayCurrency);

interface Balances {
  kgem: number;
  kpoint: number;
  currency?: string;
  /** What the country calls the points. */
  pointName?: string;
}

/** What the guest has before and after. */
export function summaryOf(mode: ExchangeMode, pack: PointPackage, has: Balances): SummaryRow[] {
  // Can fall below zero, as a package may let some points be missing: 950 - 1000 shows as -50.
  const left = points(has.kpoint - pack.kpoint);
  const values = { kpoint: has.pointName ?? 'K POINT' };
  if (mode === 'convert')
    return [
      { label: 'singearn.KG Balance', value: short(has.kgem) },
      { label: 'singearn.K Gem Convert', value: `+${points(gemsOf(pack))}`, look: 'more' },
      { label: 'singearn.KG Total', value: short(has.kgem + gemsOf(pack)), look: 'total', ends: true },
      { label: 'singearn.KP Balance', value: points(has.kpoint) },
      { label: 'singearn.K Point Deduction', values, value: `-${points(pack.kpoint)}`, look: 'less' },
      { label: 'singearn.KP Total', values, value: left, look: 'total' },
    ];
  const { money: sum = 0, fee = 0 } = pack;
  return [
    { label: 'singearn.Current Balance', values, value: points(has.kpoint) },
    { label: 'singearn.Withdraw K POINT', value: `- ${points(pack.kpoint)}`, look: 'less' },
    { label: 'singearn.New Balance', value: left, look: 'total', ends: true },
    { label: 'singearn.Withdrawal Amount', value: moneyText(sum, has.currency) },
    {
      label: 'singearn.Processing Fee',
      note: ` (${feeRate(pack)}%)`,
      value: `- ${moneyText(fee, has.currency)}`,
      look: 'less',
    },
    { label: 'singearn.Total', value: moneyText(sum - fee, has.currency), look: 'total' },
  ];
}
