import { isRecord } from '../records/sound-records';

/** What it means when one of these is null is not what it means when it is absent. */
const nullable = new Set(['applicant', 'fbLink', 'igLink', 'json_agg', 'membershipid']);

/** Lists in which the place of an entry counts, be it null. */
const byPlace = new Set(['additional_amount', 'checkins']);

/** Sums, prices, counts, levels and moments. Ids, phone numbers and codes stay texts, whatever they look like. */
const numbers = new Set(
  `accum_count accumulative additional amount amount_ori amountgained amounthit applicantexpiry ban_till bonus
  bonushonorpoint capacity change_song changesong conversion_rate cost count date date_added date_end discount
  discount_amount discount_hpoint discount_kpoint discount_rate djsong duration duration_per_session endAt enddate exp
  expire expiry expiryTime express_pass fee fee_percent followers following friendship_tier gem gems gift_amount
  gift_point gift_worth giftpoints goal guild_position higher honorpoint hp hpoint hpoint_balance hpoint_expiry
  instantTopUpThreshold kc kcash kcash_base kcash_bonus kcash_percentage kcredit kgAccountVerificationAllocated kgem
  kgem_balance kgem_bonus kgem_from kgem_per_session kgem_percentage kp kpoint kpoint_balance kpoint_expiry kpoint_from
  level limit lower maintain marks member_current member_max multiplier new_level originalkp orikc pay_date percent
  percentage point point_acculamtive point_from point_to points position price processing_fee qty quantity rank ranking
  rate score score_level_current score_level_next singing_pass sold songLimit songlimit sst startAt startdate stock
  subscribe_discount sum svip_expiry svip_level svip_total_kgem tax temp_free tier time time_end time_start timestamp
  total total_contribute total_contributor total_gift total_gifted total_kgem total_online total_qty total_receive
  total_received totalgift totalreceived totalscore totalsong unread user_level user_level_expiry
  user_level_total_kpoint userlevel_expiry userlevel_total_kpoint vip_expiry vip_ticket volume`.split(/\s+/),
);

const rowsBefore = new WeakMap<object, number>();

/**
 * An answer as the app reads it. What a backend calls null is absent: such a field is not in its record, such a row not
 * in its list, nor one of which nothing is left. A number that comes as text is a number.
 */
export function soundAnswer(answer: unknown, name = ''): unknown {
  if (Array.isArray(answer)) {
    const rows = answer.map((row) => soundAnswer(row)).filter((row) => byPlace.has(name) || !isNothing(row));
    rowsBefore.set(rows, answer.length);
    return rows;
  }
  if (typeof answer === 'string') return numbers.has(name) && isNumber.test(answer) ? Number(answer) : answer;
  if (!isRecord(answer)) return answer;
  const fields = Object.entries(answer).filter(([field, value]) => value !== null || nullable.has(field));
  return Object.fromEntries(fields.map(([field, value]) => [field, soundAnswer(value, field)]));
}

/** An empty list within a list is something. */
const isNothing = (row: unknown) =>
  row === null || (isRecord(row) && !Array.isArray(row) && !Object.keys(row).length);

const isNumber = /^-?\d+(\.\d+)?$/;

/** How many rows a list had in its answer. A page with fewer than there is room for is the last. */
export function rowsThatCame(list: readonly unknown[]): number {
  return rowsBefore.get(list) ?? list.length;
}
