/*
 * Takes messages for shared rooms and reads them back, newest first where a list is asked for. A
 * room is addressed by country and location, and in China also by guild. Both ways of posting end
 * in `announce`, and the reading routes fetch from `chatRooms`. Guild rooms are opened to a caller
 * only after `checkMember`, or through the guild that stands in the caller's own record.
 */
import { pageFrom, pageOf } from '../../http/list-pages.ts';
import { type Services, china, international } from '../../http/paths.ts';
import { partyRooms } from '../../world/house/party-rooms.ts';
import { checkMember, guildRoomOf } from './guild.ts';
import { announce, checkWords } from '../../world/chat/delivery.ts';
import { type PublicMessage, chatRooms } from '../../world/chat/rooms.ts';

/** Public rooms: of a country, of an outlet, of a guild. */
export default function ({ app }: Services) {
  app.post<Partial<PublicMessage>>('/api/insergcmessage', (call) => {
    const { msg = '', type = 'text', date, location = 'global' } = call.body;
    // The China edition writes to China whatever country the body names. Elsewhere a missing
    // country becomes an empty text, which has to pass the check below like any other.
    const country = call.edition === 'china' ? 'china' : (call.body.country ?? '');
    if (!call.world.countries.some(({ key }) => key === country))
      return { message: 'There is no such country.' };
    // For a party room `msg` is what the card is looked up by, and the card travels along in
    // `testing`.
    const testing = type === 'partyroom' ? call.world.part(partyRooms).cardOf(msg) : undefined;
    announce(call, call.user, { country, location }, { msg, type, date, testing });
    return { message: 'Ok' };
  });

  // Without a location this gives the messages of the whole country. `total` counts them before
  // paging, so it stays the same from page to page.
  app.get('/api/gcallmessage', ({ query, world }) => {
    const { country = '', location } = query;
    const all = location
      ? world.part(chatRooms).at({ country, location })
      : world.part(chatRooms).in(country);
    return { total: all.length, data: pageFrom(all.toReversed(), query['offset']) };
  });

  // Gives a list with the last message in it, or an empty list for a silent room.
  app.post('/api/gclastmessage2', ({ body: { country, location }, world }) => ({
    success: 1,
    outletdata: world.part(chatRooms).at({ country, location }).slice(-1),
  }));

  /** What was last said at an outlet. */
  app.post('/api/getoutletchat', international, ({ body: { country, location }, world }) => ({
    success: 1,
    data: world.part(chatRooms).at({ country, location }).slice(-50).reverse(),
  }));

  app.post<Partial<PublicMessage> & { guildId?: string }>('/user/newPublicMessage', china, (call) => {
    const { msg = '', type = 'text', date, location = 'global', chattype, guildId } = call.body;
    // The results of this check and the next are not used, so they can stop a message only by
    // throwing. Both have to come before `announce`.
    checkWords(msg);
    if (chattype === 'guild') checkMember(call.user, guildId, 'chatroom');
    // A guild id counts only together with `chattype` guild; with any other type it is dropped and
    // the message goes to the room of the location.
    const guild = chattype === 'guild' ? guildId : undefined;
    const message = announce(
      call,
      call.user,
      { country: 'china', location, guildId: guild },
      { msg, type, date },
    );
    return { success: 1, id: message.id };
  });

  // Here `type` decides about the guild, the part that `chattype` plays when writing.
  app.post('/user/getPublicMessages', china, ({ body, query, user, world }) => {
    const { type, guildId, location = 'global' } = body;
    if (type === 'guild') checkMember(user, guildId);
    // Built the same way as when posting, location included, so that reading reaches the room that
    // was written to.
    const place = { country: 'china', location, guildId: type === 'guild' ? guildId : undefined };
    return { success: 1, data: pageOf(world.part(chatRooms).at(place).toReversed(), query['page']) };
  });

  app.post('/user/getAllPublicChatRooms', china, ({ body: { location }, user, world }) => {
    // One entry for the whole country and one for the given location. A silent room still gets its
    // entry, with just `chattype` and `location`, because spreading undefined adds nothing.
    const rooms = ['global', location].map((place) => {
      const [last] = world.part(chatRooms).at({ country: 'china', location: place }).slice(-1);
      return { ...last, chattype: 'normal', location: place };
    });
    const { guild } = user;
    if (!guild) return { success: 1, publicChatrooms: rooms };
    const [last] = world.part(chatRooms).at(guildRoomOf(guild)).slice(-1);
    // The fixed fields come after the spread, so they win over fields of the same name in the
    // message.
    const ofGuild = { ...last, chattype: 'guild', guildid: guild.no, location: 'global' };
    return { success: 1, publicChatrooms: [...rooms, ofGuild] };
  });
}
