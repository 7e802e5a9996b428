/*
 * Gives a signed-in user a new phone number in two steps: a code is sent for NEW_NUMBER, then bind
 * accepts it and stores the number. The routes differ by client in paths and field names, but they
 * share bind and isTaken, and phoneOf must build the same number in both steps for the code to
 * match.
 */
import { type Call, type Services, china } from '../../http/paths.ts';
import { type Person, phoneOf } from '../../world/people/people.ts';

type Phone = Pick<Person, 'phone_number' | 'phone_country'>;

/** A signed-in user without a phone number gets one. */
export default function ({ app }: Services) {
  app.post<{ phone_number: string; country_code: string }>('/api/checkIfPhoneExists', (call) => {
    const { phone_number, country_code: phone_country } = call.body;
    return { success: 1, exists: isTaken({ phone_number, phone_country }, call) ? 1 : 0 };
  });

  for (const path of ['/api/smsprovide', '/api/whatsappOtp']) {
    app.post<{ phone: string; country_code: string }>(path, ({ body, codes }) => {
      const { phone, country_code: phone_country } = body;
      // Here the phone arrives with its calling code in front: '+60123456789' with '+60' leaves
      // '123456789'.
      const phone_number = phone.slice(phone_country.length);
      codes.send('NEW_NUMBER', phoneOf({ phone_country, phone_number }));
      return { success: 1 };
    });
  }
  app.post('/api/updateUserPhone', bind);

  app.post<Phone>('/user/sendNewNumberCode', china, (call) => {
    if (isTaken(call.body, call)) return { success: 0, exists: 1, message: '该手机号已被使用。' };
    call.codes.send('NEW_NUMBER', phoneOf(call.body));
    return { success: 1 };
  });
  app.post('/user/updateNewNumber', china, bind);
}

function bind(call: Call<Phone & { pin_code: string }>) {
  const { body, user, world, codes, words } = call;
  const phone = { phone_number: body.phone_number, phone_country: body.phone_country };
  // Checked again although the number may have been free when the code was sent. It comes before
  // accept, so a taken number is refused without trying the code.
  if (isTaken(phone, call))
    return { success: 0, exists: 1, message: words('This number is taken.', '该手机号已被使用。') };
  if (!codes.accept('NEW_NUMBER', phoneOf(phone), body.pin_code))
    return { success: 0, message: words('Wrong code.', '验证码不正确。') };
  world.people.change(user, phone);
  return { success: 1 };
}

function isTaken(phone: Phone, { world, edition, user }: Pick<Call, 'world' | 'edition' | 'user'>): boolean {
  // A number nobody has falls back to the user and counts as free, and so does the user's own.
  return (world.people.find(phoneOf(phone), edition) ?? user) !== user;
}
