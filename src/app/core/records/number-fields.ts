/**
 * Sums, prices, counts, levels and moments: what the backends call so is a number, also when it comes as a text. So are
 * the switches that have been read as one.
 */
export const numberFields = new Set(
  `accum_count accumulative additional amount amount_actual amount_ori amountgained amounthit applicantexpiry
  asking_price askingPrice ban ban_till bonus bonushonorpoint bonuskp bonusMark cancel canRedeem capacity
  challenge change_song changesong chat_on checker claim completed conversion_rate cost count
  critical_multiplier critical_rate currency_amount current_kp currentPitch currentPoint damage date
  date_added date_end discount discount_amount discount_hpoint discount_kpoint discount_rate djsong
  duplicate duration duration_per_session endAt enddate exists exp expire expiresIn expiry expiryTime
  express_pass fee fee2 fee_percent follower followers following forwardTrigger freeSing_min_SVIP_lvl
  frequency friendship_tier gem gems gift_amount gift_point gift_qty gift_seen gift_worth giftpoint
  giftpoints giftranking gifttotal goal gslot guild_position haveDiscount higher honormultipfier honorpoint
  hp hpoint hpoint_balance hpoint_expiry instantTopUpThreshold isExists join kc kcash kcash_base kcash_bonus
  kcash_percentage kcredit kgAccountVerificationAllocated kgem kgem_balance kgem_bonus kgem_cost kgem_from
  kgem_per_session kgem_percentage kgemDeposit kp kpoint kpoint_balance kpoint_expiry kpoint_from lat level
  limit limitTime long lower lvl maintain marks member_current member_max money multiplier new_level
  original originalkp orikc orimark overall own owned pauseTrigger pay_date percent percentage
  phoneRegistered point point_acculamtive point_current point_from point_to points position price price_buy
  price_lifetime price_onetime priority processing_fee qidol qty quantity rank ranking rate receivedpoint
  receivedranking receivedtotal redeem_voucher_date requestnumber restartTrigger rewindTrigger rpmultipfier
  rpmultiplier s2e score score_level_current score_level_current_extra score_level_current_kp score_level_next
  score_level_next_extra score_level_next_kp score_level_total_earned scores season seen sing_2_earn_rate
  singer_qidol singer_svip singer_verify singing_pass slot sold songLimit songlimit sst startAt startdate
  startTrigger stock subscribe_discount success sum svip svip_current_level_kgem svip_expiry svip_level
  SVIP_lvl svip_maintain_kgem svip_next_level_kgem svip_total_kgem svipLevel tax temp_free tier tier_level
  time time_end time_start timestamp topupexpiry total total_contribute total_contributor total_gift
  total_gifted total_kgem total_online total_qty total_receive total_received totalbestsongscore
  totalCompleted totalgift totalgiftergive totalranking totalreceived totalreceiverget totalscore
  totalsingsongkgem totalsong totalTask unread unreadnumber unseennumber until user_level user_level_bonus
  user_level_expiry user_level_maintain_kpoint user_level_next_level_bonus user_level_next_level_kpoint
  user_level_total_kpoint userExists userlevel_expiry userlevel_total_kpoint vip vip_expiry vip_ticket
  volume volume_player volume_up_down_value`.split(/\s+/),
);

/** Typed as numbers, too, but read as they come: ids, and names that are words elsewhere. */
export const asTheyCome = new Set(
  'chat_id countInterval id membershipid no notino owned_id status value'.split(' '),
);
