import { phoneId, storedPhoneId } from '../../core/account/phone-id';

/** The account service knows the guest of this phone by the phone's id, which is the password too. */
export async function guestId(): Promise<string> {
  return storedPhoneId.read() || phoneId();
}
