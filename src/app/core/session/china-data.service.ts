/*
 * Holds the state of a China session as streams that setters and methods publish on. Streams made
 * with ofUser or sum belong to the signed-in user and are set back by forgetUser; those made with
 * held are not. Song entries pass through soundEntries, which gives them text keys, and the add,
 * delete and update methods find them by that key. Loading a whole queue also sets currentMarks
 * and hasSongQueue, after the list itself is in place. Gift points turn into slots in updateGslot,
 * by the limit that the country settings name.
 */
import { Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { dayMs } from '../days';
import { Held, change, held, listSetter, loadInto, publish, setter } from '../held';
import { ChatRoomRow, SongRequest } from '../records/chat';
import { GuildInfo, GuildLevelUpNotice, GuildMembership, MemberLevelUpNotice } from '../records/guild';
import { ChinaSongQueueItem, MilestoneSettings } from '../records/outlet';
import { FollowEntry } from '../records/people';
import { ChinaSongCategory } from '../records/songs';
import { soundRecords } from '../records/sound-records';
import { ChinaUserInfo, SvipLevel, Voucher } from '../records/user';
import { SessionStore, sameId, without } from './session-store';

type SongQueue = ChinaSongQueueItem[];

export interface GslotState {
  qty?: number;
  /**
   * Gift points towards the next slot: what earnedSlots leaves over once the full slots are taken
   * out.
   */
  accumulative?: number;
  /** End of the 24 hours that follow the last slot earned. */
  expiry?: number;
}

/** The session-wide state of the China edition, whose song queue arrives as socket frames. */
@Injectable({ providedIn: 'root' })
export class ChinaDataService extends SessionStore {
  readonly newUserInfo = this.ofUser<ChinaUserInfo>({});
  readonly updateNewUser = setter(this.newUserInfo);
  /**
   * The same stream under the name that SessionStore asks for, so changeUser changes newUserInfo
   * too. It must stand below newUserInfo, since fields are set in order.
   */
  readonly user = this.newUserInfo;
  readonly ipDetails = held({ country: 'MY' });
  readonly updateIpDetails = setter(this.ipDetails);
  readonly newSvipInfo = held<SvipLevel[]>([]);
  readonly updateNewSvip = listSetter(this.newSvipInfo, 'level');

  readonly currentMarks = held<Record<string, unknown>>({});
  readonly updateCurrentMarks = setter(this.currentMarks);
  readonly mileStonesInfo = held<MilestoneSettings>({});
  readonly updateMilestones = setter(this.mileStonesInfo);
  readonly currentSongList = held<SongQueue>([]);
  readonly updateCurrentSongList = setter(this.currentSongList);
  /** An empty queue may be one that the outlet has not told yet. */
  readonly hasSongQueue = held(false);
  readonly songList = held<ChinaSongCategory[]>([]);

  readonly songRequest = this.ofUser<SongRequest[]>([]);
  readonly updateSongRequests = setter(this.songRequest);
  readonly chatroomInfo = this.ofUser<ChatRoomRow[]>([]);
  readonly updatechatroomInfo = setter(this.chatroomInfo);
  readonly guildSubscribe = this.ofUser<GuildMembership>({});
  readonly updateGuildID = setter(this.guildSubscribe);
  readonly guildDetailsSubscribe = this.ofUser<GuildInfo>({});
  readonly updateGuildDetails = setter(this.guildDetailsSubscribe);
  readonly newGuildLevelInfo = this.ofUser<GuildLevelUpNotice>({});
  readonly newGuildLevel = setter(this.newGuildLevelInfo);
  readonly newGuildUserLevelInfo = this.ofUser<MemberLevelUpNotice>({});
  readonly newGuildUserLevel = setter(this.newGuildUserLevelInfo);
  readonly userSVIP = this.ofUser<NonNullable<ChinaUserInfo['svip']>>({});
  readonly updateUserSVIP = setter(this.userSVIP);
  readonly userLevel = this.ofUser<NonNullable<ChinaUserInfo['userlevel']>>({});
  readonly updateUserLevel = setter(this.userLevel);
  readonly expressPass = this.sum();
  readonly gslotInfo = this.ofUser<GslotState>({});
  readonly follower = this.ofUser<FollowEntry[]>([]);
  readonly updateFollower = listSetter(this.follower, 'userid');

  /** Adds to the count; 0 sets it back to none. */
  readonly updateExpressPass = counter(this.expressPass);
  readonly updateSingingPass = counter(this.singingPass);

  /** A level that was just reached stands in the user's record as well. */
  reachSvip(svip: NonNullable<ChinaUserInfo['svip']>): void {
    this.updateUserSVIP(svip);
    // A notice without svip_level keeps the level already held, say 3. Without this default,
    // changeUser would spread undefined over it.
    const { svip_level = this.user.value.svip_level } = svip;
    this.changeUser({ svip_level, svip });
  }

  reachLevel(userlevel: NonNullable<ChinaUserInfo['userlevel']>): void {
    this.updateUserLevel(userlevel);
    // Falls back to the held level as reachSvip does, while the userlevel record itself is
    // replaced whole.
    const { user_level = this.user.value.user_level } = userlevel;
    this.changeUser({ user_level, userlevel });
  }

  /** The whole queue, with what the song on stage has earned so far; undefined when the guest leaves the outlet. */
  loadSongQueue(queue: SongQueue | undefined): void {
    // The list goes first, because tellSongQueue reads the marks from it. An empty array still
    // counts as a queue that is there; only undefined turns hasSongQueue false.
    this.updateCurrentSongList(soundEntries(queue));
    this.tellSongQueue(!!queue);
  }

  /** Loads the queue of an answer, with the changes that were told while it was on its way. */
  loadSongQueueFrom(answer: Observable<SongQueue>): Observable<SongQueue> {
    // The tap stands after loadInto because tellSongQueue looks at the stream, not at the answer
    // passing by.
    return answer.pipe(
      loadInto(this.currentSongList, (queue: SongQueue) => soundEntries(queue)),
      tap(() => this.tellSongQueue(true)),
    );
  }

  /** An entry that is announced twice is queued once. */
  addNewSongQueue(item: ChinaSongQueueItem): void {
    // The loop runs once, or not at all for an item without a key. An old entry with the same key
    // gives way to the new one, and the copy is sorted by key as text.
    for (const added of soundEntries([item]))
      change(this.currentSongList, (queue) =>
        [...without('key', added)(queue), added].sort((a, b) => a.key.localeCompare(b.key)),
      );
  }

  deleteSongQueue(key: string | number): void {
    // Ids are compared as text, so the number 7 takes out the entry with key "7"; an unknown key
    // takes out none.
    change(this.currentSongList, without('key', { key }));
  }

  updateSongQueue(item: ChinaSongQueueItem): void {
    // The new entry replaces the old one whole, in the same place, so fields it lacks are gone. A
    // key that is not queued adds nothing.
    for (const changed of soundEntries([item]))
      change(this.currentSongList, (queue) => queue.map((old) => (old.key === changed.key ? changed : old)));
  }

  updateSongList(songs: ChinaSongCategory[]): void {
    publish(this.songList, this.songList.value.concat(songs));
  }

  addSongRequests(request: SongRequest): void {
    // Newest first. The spread makes a copy, so the sort leaves the array that subscribers already
    // hold untouched.
    this.updateSongRequests([...this.songRequest.value, request].sort((a, b) => b.date - a.date));
  }

  updateChatroomSetting(chatId: string | number, field: string, value: unknown): void {
    // Brings "12" and 12 to the same number; sameId then compares it as text with the room's own
    // id. Rooms that do not match keep their objects.
    const id = parseInt(String(chatId), 10);
    const rooms = this.chatroomInfo.value.map((room) =>
      sameId(room.chat_id, id) ? { ...room, [field]: value } : room,
    );
    this.updatechatroomInfo(rooms);
  }

  addVouchers(vouchers: Voucher[]): void {
    // New vouchers go in front and replace held ones with the same id: ids 2 and 3 added to 1 and
    // 2 give 2, 3, 1.
    change(this.voucherInfo, (all) => [...vouchers, ...without('id', ...vouchers)(all)]);
  }

  /**
   * The overloads tie the type of the value to the mode, and the casts below rely on that.
   * 'object' replaces the whole state, while the other two modes add to one count.
   */
  updateGslot(value: GslotState, mode: 'object'): void;
  updateGslot(value: number, mode: 'qty' | 'accumulative'): void;
  updateGslot(value: GslotState | number, mode: 'object' | 'qty' | 'accumulative'): void {
    const held = this.gslotInfo.value;
    if (mode === 'object') {
      publish(this.gslotInfo, value as GslotState);
    } else if (mode === 'qty') {
      const qty = (held.qty ?? 0) + (value as number);
      // Only a gain starts the 24 hours again; a value of 0 or below keeps the expiry held.
      const expiry = (value as number) > 0 ? Date.now() + dayMs : held.expiry;
      publish(this.gslotInfo, { ...held, qty, expiry });
    } else if (mode === 'accumulative') {
      // With a limit of 10000, 9500 held and 1200 added make 10700: one slot, and 700 left over.
      const { slots, rest } = this.earnedSlots((held.accumulative ?? 0) + (value as number));
      // Published before the call below, which reads gslotInfo again and so carries the rest along
      // with the new qty.
      publish(this.gslotInfo, { ...held, accumulative: rest });
      if (slots > 0) this.updateGslot(slots, 'qty');
    }
  }

  private tellSongQueue(isThere: boolean): void {
    // An empty queue has no first entry, so the marks go back to an empty record.
    this.updateCurrentMarks(this.currentSongList.value[0]?.marks ?? {});
    publish(this.hasSongQueue, isThere);
  }
}

/** What came without a key is no entry; a key may come as a number. */
function soundEntries(queue: SongQueue | undefined): SongQueue {
  // The text keys matter later: sorting calls localeCompare on them, and updateSongQueue compares
  // them strictly.
  return soundRecords<ChinaSongQueueItem>(queue, 'key').map((item) => ({ ...item, key: String(item.key) }));
}

function counter(count: Held<number>): (change: number) => void {
  // From 2, adding 3 gives 5 and then -1 gives 4, but 0 gives 0 rather than leaving 4.
  return (added) => change(count, (sum) => (added === 0 ? 0 : sum + added));
}
