/*
 * Brings coaches and customers together, from search and favourites to a paid session. A person is
 * a coach here when offers has an entry under their uid. An invitation creates an appointment and
 * tells the customer by chat; the customer's answer goes through answerInvitation, while the
 * coach's agreement and the final scan are set on the appointment and then passed to
 * updateInvitation, so the chat can follow. An appointment can be completed only after the
 * customer has accepted.
 */
import { type Call, type Services, international } from '../../http/paths.ts';
import { wornBy } from '../../world/people/people.ts';
import { tell } from '../../world/chat/delivery.ts';
import { answerInvitation, coaches, updateInvitation, writeInvitation } from './sessions.ts';

interface Invitation {
  receiver: string;
  location: string;
  time: number;
  askingPrice: number;
}

interface Agreement {
  appointmentId: number | string;
  agreementType: 'angel' | 'user';
  status: 'accepted' | 'rejected';
  scanQr?: string;
}

/** Coaches invite to a session, customers pay for it, and both find it again. */
export default function ({ app }: Services) {
  // Search and favourites both start from this list. Each key of offers has to be the uid of a
  // known person, as the lookup is taken to succeed.
  const listed = ({ user, world }: Call<unknown>) => {
    const house = world.part(coaches);
    const liked = house.likedBy(user);
    return Object.keys(house.offers).map((uid) => {
      const coach = world.people.whoever(uid)!;
      const [title] = wornBy(coach);
      return { coach, title, place: house.offers[uid].prefer_location, liked: liked.has(uid) };
    });
  };

  // Without a country in the request, the search covers malaysia. A coach who wears no title gets
  // no title picture.
  app.post('/searchAngels', international, (call) => ({
    success: 1,
    data: listed(call)
      .filter(({ coach }) => coach.country === (call.body.country ?? 'malaysia'))
      .map(({ coach, title, place, liked }) => ({
        angel_uid: coach.uid,
        user_name: coach.name,
        user_picture: coach.picture,
        title_picture: title && { English: title.picture },
        location_name: place,
        liked: liked ? 1 : 0,
      })),
  }));

  app.get('/getFavoriteAngels', international, (call) => ({
    success: 1,
    favorites: listed(call)
      .filter(({ liked }) => liked)
      .map(({ coach: { uid, name, picture }, place }) => ({ uid, name, picture, location: place })),
  }));

  app.post('/favoriteAngel', international, ({ body, user, world }) => {
    // Only people with an offer can be liked, since the favourites are picked from the offers.
    if (!world.part(coaches).offers[body.angel_id]) return { success: 0 };
    world.part(coaches).likedBy(user).add(body.angel_id);
    return { success: 1 };
  });
  // The answer is 0 when the coach was not among the favourites.
  app.delete('/unfavoriteAngel', international, ({ body, user, world }) => ({
    success: world.part(coaches).likedBy(user).delete(body.angel_id) ? 1 : 0,
  }));

  app.get('/checkAngelStatus', international, ({ user, world }) => {
    const offer = world.part(coaches).offers[user.uid];
    // Not being a coach is a normal answer here, a success with an empty angel, while
    // checkAngelInfo reports it as a failure.
    return { success: 1, angel: offer ? { active: 1, conversion_rate: offer.conversion_rate } : {} };
  });

  app.get('/checkAngelInfo', international, ({ query, world }) => {
    const angel = world.part(coaches).offers[query['uid'] ?? ''];
    return angel ? { success: 1, angel } : { success: 0 };
  });

  app.post<{ angel_id?: string }>('/getAngelAppointment', international, ({ body, user, world }) => {
    const mine = world.part(coaches).appointments.filter(({ angel_id, user_id }) => {
      const both = [angel_id, user_id];
      // The user may be on either side of an appointment. With angel_id set to another person,
      // those between the two are left, whichever of them is the coach.
      return both.includes(user.uid) && (!body.angel_id || both.includes(body.angel_id));
    });
    return { success: 1, data: mine };
  });

  app.post<Invitation>('/angelsInvite', international, (call) => {
    const { body, user, world, answers } = call;
    const customer = world.people.get(body.receiver);
    const outlet = world.outlet(body.location);
    const price = Number(body.askingPrice);
    // A missing or unreadable price or time becomes NaN, which fails both comparisons. A price of
    // 0 is allowed, but the time, in milliseconds, has to lie ahead.
    const isSound = customer && customer !== user && outlet && price >= 0 && Number(body.time) > Date.now();
    if (!isSound || !world.part(coaches).offers[user.uid]) return { success: 0 };
    const appointment = world.part(coaches).invite(user, customer, outlet, Number(body.time), price);
    // The appointment has to exist first, as the chat message is written from it.
    tell(call, ...writeInvitation(world, appointment));
    if (world.guests.isOfHouse(customer))
      answers.ask(customer, (agrees) => {
        // answerInvitation returns a message when it cannot do what was asked. A guest who agrees
        // but whose acceptance fails is therefore turned into a rejection, so the invitation does
        // not stay open.
        const isDeclined = !agrees || answerInvitation(call, appointment, 'accepted');
        if (isDeclined) answerInvitation(call, appointment, 'rejected');
      });
    return { success: 1, appointment_id: appointment.id };
  });

  app.post<Agreement>('/updateAngelsAgreementDeductKgemFirst', international, (call) => {
    const { body, user, world } = call;
    const { agreementType, status, scanQr } = body;
    const appointment = world.part(coaches).appointments.find(({ id }) => id === Number(body.appointmentId));
    const isCustomer = appointment?.user_id === user.uid;
    // The status is checked before the branches, so a scan also has to send one of the two values,
    // though it does not use it.
    if (!appointment || !['accepted', 'rejected'].includes(status)) return { success: 0 };

    // The flag is compared as text, so a boolean true does not count as a scan.
    if (scanQr === 'true') {
      // The customer confirms that the session took place, and only after having accepted it.
      if (!isCustomer || appointment.user_agreement !== 'accepted') return { success: 0 };
      appointment.completed = 1;
      updateInvitation(call, appointment, 'angel_transaction_complete');
      return { success: 1 };
    }
    // Any type other than 'angel' is taken as the customer's answer. A returned message means
    // failure and goes to the phone.
    if (agreementType !== 'angel') {
      const message = isCustomer ? answerInvitation(call, appointment, status) : 'Only the customer answers.';
      return message ? { success: 0, message } : { success: 1 };
    }
    if (appointment.angel_id !== user.uid) return { success: 0 };
    // The coach's agreement is only recorded and announced; the answer itself stays with the
    // customer.
    appointment.angel_agreement = status;
    updateInvitation(call, appointment, 'angel_agreement_update');
    return { success: 1 };
  });
}
