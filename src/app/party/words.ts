/*
 * Translates the party texts from a table built into the code, with the English text itself as the
 * key. The pipe takes the current language from Languages and leaves the choice to partyText,
 * which can also be called without the pipe.
 */
import { Pipe, PipeTransform, inject } from '@angular/core';
import { Languages } from '../core/texts/languages';

/** The party pages speak two languages: English, and Chinese to everybody else. */
const chinese: Record<string, string> = {
  "let's get drunk tonight": '小小聚会，微醺才对',
  "It's my birthday!": '生日狂欢夜，不醉无归',
  'chill drink': '拥有自己一方世界，在闹市中谈谈心',
  'Single & ready to mingle': '一起玩，一起嗨，对脱单say Hi !',
  Others: '其他',
  'Female only': '仅限女性',
  'Male only': '仅限男性',

  'Party Room': '派对房间',
  'Room ID': '房间号',
  Time: '时间',
  Date: '日期',
  Location: '地点',
  Create: '创建房间',
  'My upcoming party': '我参加的',
  'All Party': '全部派对',
  'No room available in this outlet': '分行目前没有派对喔～',
  Upcoming: '即将到来',
  History: '回顾过去',

  'Hosted by': '主办人',
  'About This Party': '派对资料',
  Occasion: '场合',
  Loading: '加载中',
  'Who can join?': '仅限于',
  Everyone: '不限',
  "Who's in the party?": '出席者',
  Host: '房主',
  'Party Package': '派对套餐',
  'Join Party': '加入派对',
  'View Party': '查看派对',

  'Select Outlet': '选择分行',

  Title: '标题',
  Description: '内容',
  'Select Package': '选择配套',
  'Your package': '您的配套',
  Change: '更改',
  Package: '配套',
  Price: '价格',
  Capacity: '人数',
  'Preferred Seat': '首选座位',
  'Normal Seating': '普通座位',
  'VIP Seating': 'VIP座位',
  'this date not avaliable': '此日期不可用',
  'Optional Settings': '可选设置',
  Gender: '性别',
  Password: '密码',
  'Maximum 6 characters': '最多6个字符',
  'Create Room': '创建房间',
  'Delete Room': '取消派对',
  'Update Room': '更新资料',
  'Included in this package': '配套包含了',
  "By purchasing package, I've agreed to the": '通过购买配套，我已同意',
  'Terms and Conditions': '条款和条件',
  '.': '。',

  Edit: '编辑',
  Leave: '退出',
  'Read More': '查看更多',
  Redeem: '领取',
  Redeemed: '已领取',
};

/**
 * Only the exact word 'English' skips the table. With any other language 'Time' becomes '时间',
 * while a text without an entry, say 'Hello', comes back as it is. A changed English text in a
 * template thus needs the same change in its key, or it silently shows in English.
 */
export const partyText = (english: string, language: string): string =>
  language === 'English' ? english : (chinese[english] ?? english);

/** `{{ 'Party Room' | party }}` */
@Pipe({ name: 'party', pure: false })
export class PartyPipe implements PipeTransform {
  /**
   * The language is no argument of the pipe, so a pure pipe would keep its old result after a
   * switch. As an impure one it asks for the language again at each change detection, which a
   * plain table lookup keeps cheap.
   */
  private readonly languages = inject(Languages);

  transform(english: string): string {
    return partyText(english, this.languages.current());
  }
}
