/*
 * Signs China users in by phone code or password and creates their accounts, with app tokens
 * handed out directly. A phone sign-in starts with sendLoginCode and goes on to
 * loginAccountWithOtp; if no account has the number, createNewUser follows and relies on the
 * number being proven for the same LOGIN purpose.
 */
import type { Services } from '../../http/paths.ts';
import { type Person, phoneOf } from '../../world/people/people.ts';

type Phone = Pick<Person, 'phone_number' | 'phone_country'>;

interface NewUser extends Phone {
  name: string;
  dob: string;
  picture: string;
  gender: string;
  referral_code: string;
}

/** The China backend signs its users in by itself. */
export default function ({ app }: Services) {
  const china = { open: true, edition: 'china' } as const;

  app.post<Phone>('/user/sendLoginCode', china, ({ body, codes }) => {
    codes.send('LOGIN', phoneOf(body));
    return { success: 1 };
  });

  app.post<Phone & { pin_code: string }>(
    '/user/loginAccountWithOtp',
    china,
    ({ body, codes, world, tokens }) => {
      const phone = phoneOf(body);
      if (!codes.accept('LOGIN', phone, body.pin_code)) return { success: 0, message: '验证码不正确。' };
      const person = world.people.find(phone, 'china');
      // A right code without an account is answered with userExists 0 and no message, unlike a
      // wrong code, so a client can move on to registration.
      return person
        ? { success: 1, userExists: 1, ...tokens.appPair(person) }
        : { success: 0, userExists: 0 };
    },
  );

  app.post('/user/loginAccountWithoutOtp', china, ({ body, world, tokens }) => {
    // Nobody here has an Apple account.
    if (body.type === 'applelogin') return { success: 0, userExists: 0 };
    const person = world.people.find(body.email, 'china');
    // An empty password is refused first, because it could otherwise equal the undefined password
    // of an unknown person.
    if (!body.password || person?.account.password !== body.password) {
      return { success: 0, message: '账号或密码不正确。' };
    }
    return { success: 1, ...tokens.appPair(person) };
  });

  app.post<NewUser>('/user/createNewUser', china, ({ body, codes, world, tokens }) => {
    const { name, picture, dob, gender, phone_number, phone_country } = body;
    const phone = phoneOf(body);
    // Has to stand before the lookup, since an existing account gets tokens at once. Nothing in
    // this route settles the proof, which a repeated request needs again.
    if (!codes.isProven('LOGIN', phone)) return { success: 0, message: '请先验证手机号。' };
    // A phone asks again when the first answer was lost. The number is proven, so it is let in.
    const made = world.people.find(phone, 'china');
    if (made) return { success: 1, ...tokens.appPair(made) };
    const person = world.people.add({
      edition: 'china',
      country: 'china',
      name,
      picture,
      phone_number,
      phone_country,
      account: { dob, gender },
    });
    return { success: 1, ...tokens.appPair(person) };
  });
}
