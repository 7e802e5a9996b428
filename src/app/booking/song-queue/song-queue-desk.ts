/*
 * Turns a booking of the older page into a request: a path and a body of details. An express slot,
 * a duet and a solo song have a builder of their own, and the three share common() for place,
 * table, day and videos. Two fields carry state between steps: vipKey goes from a reply into a
 * later gem order, and partnerProfile from the duet order to notify().
 */
import { Injectable, inject } from '@angular/core';
import { blankPicture, inviteFunctionUrl } from '../../../environments/environment';
import { ApiReply } from '../../core/http/api-reply';
import { isOn } from '../../core/is-on';
import { OnlineUserEntry } from '../../core/records/people';
import { addressOf } from '../../shared/outlet/slot-kinds';
import { playerPath } from '../../shared/songs/song-path';
import { Booking, BookingReply, Song } from '../song-queue2/booking';
import { InternationalBookingDesk, InternationalOrder } from '../song-queue2/international-booking-desk';
import { inLanguage } from '../../core/texts/by-language';
import { TextByLanguage } from '../../core/records/settings';
import { businessDate } from './business-date';
import { VideoSets } from './video-sets';

/** What the older bookings tell of a partner besides. */
interface PartnerProfile {
  rank?: string | number;
  titleobj?: string | TextByLanguage;
  svip_badge?: string;
  /** Where the partner's phone is rung. */
  fcmkey?: string;
}

/** The bookings of the older page: each carries its videos, the day of the house, and how its singers are shown. */
@Injectable()
export class SongQueueDesk extends InternationalBookingDesk {
  private readonly sets = inject(VideoSets);
  /**
   * Taken once, when the desk is created, so the bookings of one desk carry the same day.
   */
  private readonly ticketdate = businessDate(new Date());
  /** The membership at whose price an express slot is paid. */
  private vipKey = 'nomembership';
  /**
   * Filled by duetOrder and read by notify, so the order has to be built before the phone is rung.
   */
  private partnerProfile: PartnerProfile = {};

  protected override async prepare(booking: Booking): Promise<InternationalOrder | undefined> {
    // An express slot is ordered without asking about the mic.
    if (booking.slot.kind === 'express') return this.seatOrder(booking);
    if (!(await this.isMicOpen())) return undefined;
    // A duet without a partner is booked as a solo song.
    return booking.duet && booking.partner
      ? this.duetOrder(booking, booking.partner)
      : this.soloOrder(booking);
  }

  protected override isBooked({ mode }: InternationalOrder, { success }: BookingReply): boolean {
    // A normal order needs exactly true; the express replies may say yes in the other forms that
    // isOn accepts.
    return mode === 'normal' ? success === true : isOn(success);
  }

  protected override async payInstead(order: InternationalOrder, reply: BookingReply): Promise<void> {
    // Stored before the inherited step, because seatOrder puts it into the gem order as vip_key. A
    // reply without a level keeps the former one.
    this.vipKey = reply.viplevel ?? this.vipKey;
    await super.payInstead(order, reply);
  }

  protected override leadsToShop({ booking }: InternationalOrder): boolean {
    return booking.duet;
  }

  protected override async topUp(): Promise<void> {
    await this.places.open('package2', { tab: 'package' });
  }

  /** Rings the partner's phone; without a profile it stays silent, and the invitation stands all the same. */
  protected override notify(_partner: OnlineUserEntry, name: string, song: Song): void {
    // Ringing is not awaited, so the booking does not depend on it.
    const { fcmkey } = this.partnerProfile;
    if (!fcmkey) return;
    const english = this.languages.current() === 'English';
    void this.backend.send(inviteFunctionUrl, {
      title: english ? `${name} invites you to sing` : `${name}邀你合唱`,
      body: english ? `Accept and sing ${song.name} together?` : `合唱一首${song.name}吗？`,
      fcmkey,
      uid: this.edition.user.value.uid,
    });
  }

  private soloOrder(booking: Booking): InternationalOrder {
    const { slot, pass } = booking;
    // The address type "sing" is sent as "single"; other types go out unchanged.
    const { type } = addressOf(slot.kind, 'international');
    const details = {
      ...this.common(booking),
      amount: booking.bill.total,
      type: type === 'sing' ? 'single' : type,
      language: this.languages.current(),
    };
    const path = pass ? '/api/newSongWithTicket2' : '/api/newSong2';
    return { booking, mode: 'normal', details, path, body: { songdetails: details } };
  }

  private async duetOrder(booking: Booking, partner: OnlineUserEntry): Promise<InternationalOrder> {
    // The profile is kept in the field while it is taken apart, so that notify finds the fcmkey
    // later. The defaults stand in for missing values, not for null.
    const { rank = '', titleobj, svip_badge = '' } = (this.partnerProfile = await this.profileOf(partner));
    const details = {
      ...this.common(booking),
      ...this.self(),
      amount: booking.bill.total,
      type: 'duet',
      singeruid2: partner.uid,
      singer2: partner.name,
      picture2: partner.picture || blankPicture,
      tablenumber2: partner.tableName,
      rank2: rank,
      titlepicture2: inLanguage(titleobj, 'English'),
      badgepicture2: svip_badge,
    };
    const path = booking.pass ? '/api/newSongWithTicket' : '/api/newSong';
    return { booking, mode: 'normal', details, path, body: { songdetails: details } };
  }

  /** An express slot, for a pass or else for gems. */
  private seatOrder(booking: Booking): InternationalOrder {
    const { slot, theme, bill, gems } = booking;
    const common = {
      ...this.common(booking),
      ...this.self(),
      language: this.languages.current(),
      key: slot.key,
      type: 'vip',
    };
    // A gem price in the booking means that gems are to pay, even where an express pass is still
    // held.
    if (gems === undefined && this.passes.express() > 0) {
      // The pass covers the slot itself, so the amount is the theme's price alone.
      const details = { ...common, amount: theme.price };
      return { booking, mode: 'vipexpress', details, path: '/api/grabSeatByTicket', body: details };
    }
    // The price given with the booking goes before the one on the bill. With gems 50 and a theme
    // of 30 the amount is 80; without gems, a song at 88 makes it 118.
    const details = {
      ...common,
      amount: (gems ?? bill.song ?? 0) + theme.price,
      backgroundamount: theme.price,
      vip_key: this.vipKey,
    };
    return { booking, mode: 'vipkgem', details, path: '/api/grabSeatByKCash', body: details };
  }

  private common({ song, theme }: Booking) {
    const { country, location } = this.here.place();
    // The theme has to come from the same VideoSets, since its number is the index of its set
    // there.
    const { key, screenthemename } = this.sets.setOf(theme);
    return {
      location,
      country,
      song: playerPath(song.path),
      tablenumber: this.tableNumber(),
      ticketdate: this.ticketdate,
      videos: this.sets.videosOf(theme),
      background_key: key,
      background_amount: theme.price,
      backgroundName: screenthemename,
    };
  }

  /** How the guest is shown in the queue. */
  private self() {
    const { name, picture, rank, svip_level, titleobj, svip_badge } = this.edition.user.value;
    return {
      singer: name,
      picture: picture || blankPicture,
      rank: rank ?? '',
      singer_svip: svip_level,
      titlepicture: inLanguage(titleobj, 'English'),
      badgepicture: svip_badge ?? '',
    };
  }

  /**
   * A failed request or a reply without data gives an empty profile. The duet is then booked with
   * an empty rank and badge, and no phone is rung.
   */
  private async profileOf({ uid: userid }: OnlineUserEntry): Promise<PartnerProfile> {
    const about = { from: '13', userid, country: this.here.country };
    try {
      return (await this.backend.ask<ApiReply<PartnerProfile>>('/api/getProfile', about)).data ?? {};
    } catch {
      return {};
    }
  }
}
