/*
 * Shows, changes and deletes the signed-in user's account, and turns a guest into a full one.
 * Handlers run their refusals first and write afterwards, so a refused request changes nothing. As
 * in the profile routes, personal details go straight into user.account, while name, picture,
 * e-mail and phone go through world.people.change. Setting an e-mail address or password also
 * strikes the matching entry from the account's required actions.
 */
import { Reply, refuse } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import { accountGift } from '../../world/people/guests.ts';
import { type Account, phoneOf } from '../../world/people/people.ts';
import { accountInfo, profile } from '../../world/people/records.ts';

interface Changes extends Pick<
  Account,
  'gender' | 'dob' | 'job' | 'description' | 'hobbies' | 'igLink' | 'fbLink'
> {
  firstName: string;
  thumbnail: string;
  email: string;
  mobileNumber: string;
}

/** The signed-in user's account. */
export default function ({ account }: Services) {
  account.get('/account/v1/me', ({ user }) => accountInfo(user));

  account.put<Partial<Changes>>('/account/v1/me', ({ body, user, world }) => {
    const { firstName, thumbnail, email, mobileNumber, ...rest } = body;
    // An address nobody has falls back to the user and passes, as does the user's own; only
    // another person's is refused.
    if (email && (world.people.find(email) ?? user) !== user) refuse(10012, 'This e-mail address is taken.');
    // The present number may be sent along unchanged, but this route never stores a different one.
    if (mobileNumber && mobileNumber !== phoneOf(user)) refuse(10012, 'A new number needs a code.');
    // Values from the body override the stored ones, and fields left out keep theirs. Picking the
    // seven names again keeps other keys of the body, such as password, from reaching the account.
    const { gender, dob, job, description, hobbies, igLink, fbLink } = { ...user.account, ...rest };
    Object.assign(user.account, { gender, dob, job, description, hobbies, igLink, fbLink });
    if (email) fulfil(user.account, 'UPDATE_EMAIL');
    world.people.change(user, {
      name: firstName ?? user.name,
      picture: thumbnail ?? user.picture,
      email: email ?? user.email,
    });
    return accountInfo(user);
  });

  account.delete('/account/v1/me', ({ user, world }) => {
    world.people.remove(user);
    return { deleted: true };
  });

  account.put('/account/v1/me/password', ({ body, user, world }) => {
    // The username is optional, but when given it has to lead back to the signed-in user.
    if (body.username && world.people.find(body.username) !== user)
      refuse(20001, 'This is not your account.');
    if (!body.password) refuse(20001, 'The password is empty.');
    user.account.password = body.password;
    fulfil(user.account, 'UPDATE_PASSWORD');
    return new Reply(204);
  });

  /** A guest becomes a full account; the device is free for a new guest. */
  account.put('/account/v1/me/verify/guest', ({ body, user, world, codes }) => {
    const { mobileNumber, mobileIsoCode, email = '', password, dob } = body;
    // The proof must come from a code accepted for REGISTRATION, the same purpose that a new
    // account uses.
    if (!codes.isProven('REGISTRATION', mobileNumber)) refuse(20002, 'Verify the phone number first.');
    if (world.people.find(mobileNumber)) refuse(20002, 'This phone number has an account already.');
    if (email && (world.people.find(email) ?? user) !== user) refuse(10012, 'This e-mail address is taken.');
    codes.settle('REGISTRATION', mobileNumber);
    // Emptying deviceId cuts the tie between this account and the device.
    Object.assign(user.account, { password, dob, deviceId: '' });
    const phone_country = `+${mobileIsoCode}`;
    // The number is stored without its calling code: '+60123456789' with '60' is kept as '+60' and
    // '123456789'. The gift is added to the balance the guest already has.
    world.people.change(user, {
      email,
      phone_country,
      phone_number: mobileNumber.slice(phone_country.length),
      kgem_balance: user.kgem_balance + accountGift,
    });
    return new Reply(204);
  });

  account.get('/account/v1/user/:uid', ({ params, world }) =>
    profile(world.people.get(params.uid) ?? refuse(20001, 'There is no such user.')),
  );
}

/**
 * Puts a filtered copy in place of the list; an action that isn't in it changes nothing.
 */
function fulfil(account: Account, action: string): void {
  account.requiredActions = account.requiredActions.filter((required) => required !== action);
}
