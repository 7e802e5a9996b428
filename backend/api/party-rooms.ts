/*
 * Lets guests list, join, leave, edit and talk in party rooms, and claim what comes with them.
 * Most routes fetch the room from partyRooms and then check the caller's standing in it, as host
 * or as somebody with a seat. The same room looks different to different viewers, because record
 * shapes it for whoever asks. Party chat goes through say, which stores and pushes a message, and
 * answer may then let somebody of the house reply. Private messages that carry a room's number
 * lead to invite, which can seat the receiver.
 */
import type { Backend } from '../backend.ts';
import { type Services, china } from '../http/paths.ts';
import { accessCode } from '../settings.ts';
import {
  type PartyMember,
  type PartyPackage,
  type PartyRoom,
  type PartyTexts,
  hostOf,
  partyRooms,
  seatOf,
} from '../world/house/party-rooms.ts';
import type { Person } from '../world/people/people.ts';
import { type Draft, chats, otherSide } from '../world/chat/conversations.ts';
import { deliver } from '../world/chat/delivery.ts';
import { phrasesOf } from '../world/chat/words.ts';

/** Parties at an outlet, which guests of the China edition open, join and talk in. */
export default function ({ app }: Services) {
  const refused = { success: 0 };

  app.post('/api/usergetpartylist', china, ({ user, world }) => ({
    success: 1,
    data: world.part(partyRooms).all.map((room) => {
      // The list picks its fields out of the full record, so the password does not go out here
      // even in its masked form.
      const { no, party_title, occasion, date, time, location, country, join } = record(room, user);
      const place = { location, country, join, host_photo: hostOf(room).picture };
      return { no, party_title, occasion, date, time, ...place, own: seatOf(room, user) ? 1 : 0 };
    }),
  }));

  app.post('/api/getroominfo', china, ({ body, user, world }) => {
    const room = world.part(partyRooms).get(body.no);
    if (!room) return refused;
    const { name, picture } = hostOf(room);
    return {
      success: 1,
      data: { ...record(room, user), user_name: name, user_photo: picture },
      userlist: room.members.map(memberRecord),
    };
  });

  app.post('/api/insertparty', china, ({ body, user, world }) => {
    const rooms = world.part(partyRooms);
    const room = rooms.get(body.no);
    // The gender rule comes before the password, so a guest whom the room does not admit is not
    // asked for one.
    if (!room || !isInvited(room, user)) return refused;
    // A room without a password skips this check, and so does a guest who already has a seat.
    if (room.password && room.password !== body.password && !seatOf(room, user))
      return { ...refused, code: 'passcode' };
    return { success: rooms.enter(room, user) ? 1 : 0 };
  });

  app.post('/api/removefromparty', china, ({ body, user, world }) => {
    // The request names a member and no room, so the rooms are searched until one holds that
    // number.
    for (const room of world.part(partyRooms).all) {
      const member = room.members.find(({ no }) => String(no) === String(body.no));
      const host = hostOf(room);
      if (!member) continue;
      // The host cannot be removed, not even by themselves. Others can be removed by the host or
      // can leave on their own.
      if (member.person === host || ![host, member.person].includes(user)) return refused;
      room.members = room.members.filter((other) => other !== member);
      return { success: 1 };
    }
    return refused;
  });

  app.post<Partial<PartyTexts> & { no?: unknown }>('/api/updatepartyroom', china, ({ body, user, world }) => {
    const room = world.part(partyRooms).get(body.no);
    if (!room || hostOf(room) !== user || !body.party_title) return refused;
    // Only these six fields are taken from the request, so it cannot overwrite others such as
    // members or claimed.
    const { party_title, party_description, occasion, gender, password, vipseat } = body;
    const changes = { party_title, party_description, occasion, gender, password, vipseat };
    // A field that was not sent keeps its old value, while an empty text does replace it: password
    // "" opens the room to guests without one.
    const given = Object.entries(changes).filter(([, text]) => text !== undefined);
    Object.assign(room, Object.fromEntries(given));
    return { success: 1 };
  });

  app.post<Draft[]>('/api/insertbulkcontent', china, (call) => {
    const { user, world } = call;
    // This route expects a bare list as its body, and anything else counts as an empty one.
    const drafts = Array.isArray(call.body) ? call.body : [];
    const found = drafts.flatMap(({ chatid, type, msg, date }) => {
      const chat = world.part(chats).get(chatid, user);
      return chat ? [{ chat, type, msg, date }] : [];
    });
    // It is all or nothing: when one chat of three is not found for this user, none of the three
    // messages is delivered. An empty list is refused too.
    if (!found.length || found.length < drafts.length) return refused;
    for (const { chat, ...draft } of found) {
      // The message text doubles as a room number: cardOf looks up the card for it, and invite
      // below uses it to find the room.
      deliver(call, chat, user, { ...draft, testing: world.part(partyRooms).cardOf(draft.msg) });
      invite(call, otherSide(chat, user).person, draft.msg);
    }
    return { success: 1 };
  });

  // A package is offered only where it has a price, so a location that is missing from prices, or
  // has a price of 0, drops it.
  app.post('/api/usergetpartypackage', china, ({ body: { location }, world }) => ({
    success: 1,
    data: world
      .part(partyRooms)
      .packages.filter(({ prices }) => prices[location])
      .map(packageRecord),
  }));

  app.post('/api/redeempartyvoucher', china, ({ body, user, world }) => {
    const room = world.part(partyRooms).get(body.no);
    if (!room || !seatOf(room, user)) return refused;
    if (body.passcode !== accessCode) return { ...refused, code: 'passcode' };
    // The package can be claimed once for the whole room, whichever member does it. The code is
    // checked first, so a wrong one does not use up the claim.
    if (room.claimed) return refused;
    room.claimed = true;
    return { success: 1 };
  });

  app.post('/api/getPartyChat', china, ({ body, user, world }) => {
    const room = world.part(partyRooms).get(body.partyid);
    return room && seatOf(room, user) ? { success: 1, data: room.messages } : refused;
  });

  app.post('/api/insertPartyChat', china, (call) => {
    const { body, user, world } = call;
    const room = world.part(partyRooms).get(body.partyid);
    if (!room || !seatOf(room, user)) return refused;
    // The guest's message is stored and pushed before anybody is asked to answer, which keeps the
    // two in order.
    const { id } = say(call, room, user, String(body.msg));
    answer(call, room, user);
    return { success: 1, id };
  });
}

/**
 * Both guests and residents speak through here, so each message is kept in the room and also
 * pushed to the party's channel.
 */
function say({ push, world }: Backend, room: PartyRoom, speaker: Person, msg: string) {
  const message = world.part(partyRooms).say(room, speaker, msg);
  push.frame(`party${room.no}`, 'newpartymessage', message);
  return message;
}

/** One of those who live here has something to say to it. */
function answer(backend: Backend, room: PartyRoom, speaker: Person): void {
  const { answers, world } = backend;
  const others = room.members
    .map(({ person }) => person)
    .filter((person) => person !== speaker && world.guests.isOfHouse(person));
  // The pick is made only from a list with somebody in it; in a room without other residents
  // nobody answers.
  const next = others.length ? world.chance.pick(others) : undefined;
  if (!next) return;
  // The reply comes later, in a callback. Somebody who agrees uses one of their replies, and
  // somebody who does not uses a brief phrase.
  answers.ask(next, (agrees) => {
    const { replies, brief } = phrasesOf(next);
    say(backend, room, next, world.chance.pick(agrees ? replies : brief));
  });
}

/** Those who live here come when somebody shares a party with them. */
function invite({ answers, world }: Backend, person: Person, no: unknown): void {
  const rooms = world.part(partyRooms);
  const room = rooms.get(no);
  // Text that is no room number ends here, so ordinary messages invite nobody.
  if (!room || !world.guests.isOfHouse(person)) return;
  // The gender rule is checked when the answer comes, and applies to residents as it does to
  // guests.
  answers.ask(person, (agrees) => agrees && isInvited(room, person) && rooms.enter(room, person));
}

function isInvited({ gender }: PartyRoom, { account }: Person): boolean {
  // The table gives the gender that a room keeps out. Any other text in the room's gender finds
  // nothing here, and the room admits everybody.
  const other = { 'Female only': 'male', 'Male only': 'female' }[gender];
  return !other || account.gender.toLowerCase() !== other;
}

/** Only the host reads the password; the others learn that there is one. */
function record(room: PartyRoom, viewer: Person) {
  // Taking members, messages and package out of the rest keeps them from being sent whole; only
  // counts and chosen fields of them follow below. The host is read from the room, so the masking
  // depends on the viewer.
  const { outlet, members, claimed, messages: _, package: chosen, password, ...texts } = room;
  const host = hostOf(room);
  return {
    ...texts,
    password: password && host !== viewer ? '******' : password,
    location: outlet.name,
    location_id: outlet.id,
    // The phones list the rooms of this country alone, wherever the outlet is.
    country: 'malaysia',
    capacity: chosen.capacity,
    join: members.length,
    userid: host.uid,
    claim: claimed ? 1 : 0,
    vouchers: chosen.vouchers,
    package_name: chosen.name,
    price_buy: chosen.prices[outlet.name],
  };
}

/**
 * The no sent here is the one that removefromparty expects back.
 */
const memberRecord = ({ no, person }: PartyMember) => ({
  no,
  userid: person.uid,
  user_name: person.name,
  user_photo: person.picture,
});

/**
 * Prices are kept by branch name and go out as a list: { A: 100 } becomes one entry with branch A
 * and price 100.
 */
function packageRecord({ prices, ...offered }: PartyPackage) {
  const open = { selected: 1 };
  return {
    ...offered,
    price: Object.entries(prices).map(([branch, price]) => ({ branch, price })),
    available_gateway: { glyPay: open, revenuemonster: open, fomoPay: open, eNets: open },
  };
}
