/*
 * Signs accounts in, registers them and resets passwords, using one-time codes to prove a phone
 * number. A code is first sent for a purpose and then accepted for that same purpose; registration
 * and password reset afterwards ask codes whether the number is proven, and settle the proof once
 * they have used it. Signing in gives an account pair, which the authorization route exchanges for
 * the app pair under different field names.
 */
import { type Purpose, codeLifetime } from '../../auth/codes.ts';
import { Refusal, Reply, refuse } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';

interface Registration {
  username: string;
  password: string;
  is_guest?: boolean;
  country_code?: string;
  detail: Record<'firstName' | 'gender', string> &
    Partial<Record<'thumbnail' | 'email' | 'mobileIsoCode' | 'dob', string>>;
}

const notFound = "Account doesn't found";

/** The ways to an account token, and from there to an app token. */
export default function ({ account }: Services) {
  account.post('/account/v1/authentication', { open: true }, ({ query, world, tokens }) => {
    if (query.grant_type === 'REFRESH_TOKEN') {
      // A refresh token that yields no uid is answered with 401, while one whose person no longer
      // exists gets 403 and a code of its own, so a client can tell the two cases apart.
      const uid = tokens.spend(query.refresh_token);
      if (!uid) throw new Refusal(401, { message: 'The refresh token has been used or has expired.' });
      const person = world.people.get(uid);
      if (!person) throw new Refusal(403, { code: 20003, message: 'Your sign-in has ended.' });
      return tokens.accountPair(person);
    }
    const person = world.people.find(query.username);
    // The test for an empty password is needed: an unknown person has an undefined password, which
    // would equal one missing from the query.
    if (!query.password || person?.account.password !== query.password) {
      refuse(20001, 'Wrong account or password.');
    }
    return tokens.accountPair(person);
  });

  account.get('/account/v1/authorization', ({ user, tokens }) => {
    const { accessToken, refreshToken } = tokens.appPair(user);
    return { access_token: accessToken, refresh_token: refreshToken };
  });

  /** How many accounts have this name: 0 for a device that is new. */
  account.get('/account/v1/verify', { open: true }, ({ query, world }) =>
    world.people.find(query.username) ? 1 : 0,
  );

  account.get('/account/v1/otp/token', { open: true }, ({ query, world, codes }) => {
    const { type, phoneNumber } = query;
    const exists = world.people.find(phoneNumber) !== undefined;
    // Registration needs a number that nobody has, and every other purpose one that belongs to an
    // account. This is settled before a code is sent.
    if (type === 'REGISTRATION' && exists) refuse(20002, 'This phone number has an account already.');
    if (type !== 'REGISTRATION' && !exists) refuse(20001, notFound);
    codes.send(type as Purpose, phoneNumber);
    return { expiresIn: codeLifetime };
  });

  account.post('/account/v1/otp/token', { open: true }, ({ query, world, codes, tokens }) => {
    const { type, phoneNumber, code } = query;
    if (!codes.accept(type as Purpose, phoneNumber, code)) refuse(20001, 'The code is wrong or has expired.');
    // Only LOGIN leads to tokens here. For other purposes the client learns that the code was
    // right and goes on to the route that checks the proof.
    if (type !== 'LOGIN') return { verified: true };
    return tokens.accountPair(world.people.find(phoneNumber) ?? refuse(20001, notFound));
  });

  account.post<Registration>('/account/v1/register', { open: true }, ({ body, world, codes, tokens }) => {
    const { username, password, detail, is_guest } = body;
    const { firstName: name, gender, thumbnail: picture = '', email = '', dob = '' } = detail;
    // The calling code is also used to cut the username: '+60123456789' with '+60' leaves
    // '123456789' as the phone number. A guest's username is a device id instead, so it is stored
    // as deviceId and the phone number stays empty.
    const callingCode = `+${is_guest ? body.country_code : detail.mobileIsoCode}`;
    if (!username || !password) refuse(20002, 'An account needs a name and a password.');
    if (world.people.find(username)) refuse(is_guest ? 10011 : 20002, 'This account exists already.');
    if (email && world.people.find(email)) refuse(20002, 'This e-mail address has an account already.');
    // Guests have no phone number to prove and skip this check.
    if (!is_guest && !codes.isProven('REGISTRATION', username))
      refuse(20002, 'Verify the phone number first.');
    // Comes after the last refusal, so a request turned down for another reason never settles the
    // proof.
    codes.settle('REGISTRATION', username);
    const person = world.people.add({
      name,
      picture,
      email,
      phone_country: callingCode,
      phone_number: is_guest ? '' : username.slice(callingCode.length),
      account: { password, gender, dob, deviceId: is_guest ? username : '' },
    });
    return tokens.accountPair(person);
  });

  account.post('/account/v1/reset-password', { open: true }, ({ body, world, codes }) => {
    // The right-hand side must not return: refuse ends the request, which is why person can be
    // used without a check below.
    const person = world.people.find(body.username) ?? refuse(20001, notFound);
    if (!codes.isProven('RESET_PASSWORD', body.username)) refuse(20001, 'Verify the phone number first.');
    codes.settle('RESET_PASSWORD', body.username);
    person.account.password = body.password;
    return new Reply(204);
  });
}
