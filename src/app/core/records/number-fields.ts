/** Sums, prices, counts, levels and moments. Ids, phone numbers and codes stay texts, whatever they look like. */
export const numberFields = new Set(
  `accum_count accumulative additional amount amount_actual amount_ori amountgained amounthit
  applicantexpiry asking_price ban_till bonus bonushonorpoint bonuskp capacity change_song changesong
  conversion_rate cost count critical_multiplier critical_rate currency_amount current_kp currentPoint
  damage date date_added date_end discount discount_amount discount_hpoint discount_kpoint discount_rate
  djsong duration duration_per_session endAt enddate exists exp expire expiry expiryTime express_pass fee
  fee_percent follower followers following freeSing_min_SVIP_lvl friendship_tier gem gems gift_amount
  gift_point gift_worth giftpoint giftpoints giftranking gifttotal goal guild_position higher honorpoint
  hp hpoint hpoint_balance hpoint_expiry instantTopUpThreshold kc kcash kcash_base kcash_bonus
  kcash_percentage kcredit kgAccountVerificationAllocated kgem kgem_balance kgem_bonus kgem_cost kgem_from
  kgem_per_session kgem_percentage kp kpoint kpoint_balance kpoint_expiry kpoint_from level limit lower
  maintain marks member_current member_max multiplier new_level originalkp orikc orimark pay_date percent
  percentage point point_acculamtive point_current point_from point_to points position price price_buy
  price_lifetime price_onetime processing_fee qidol qty quantity rank ranking rate receivedpoint
  receivedranking receivedtotal rpmultiplier score score_level_current score_level_current_extra
  score_level_current_kp score_level_next score_level_next_extra score_level_next_kp
  score_level_total_earned sing_2_earn_rate singing_pass sold songlimit songLimit sst startAt startdate
  stock subscribe_discount sum svip svip_expiry svip_level svip_total_kgem tax temp_free tier time
  time_end time_start timestamp total total_contribute total_contributor total_gift total_gifted
  total_kgem total_online total_qty total_receive total_received totalbestsongscore totalgift
  totalgiftergive totalranking totalreceived totalreceiverget totalscore totalsingsongkgem totalsong
  unread unreadnumber user_level user_level_bonus user_level_expiry user_level_total_kpoint
  userlevel_expiry userlevel_total_kpoint vip_expiry vip_ticket volume`.split(/\s+/),
);
