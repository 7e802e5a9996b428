/** A number in international form, "+60123456789"; empty when it cannot be read as one. */
export async function fullNumber(callingCode: string, number: string): Promise<string> {
  const { parsePhoneNumberFromString } = await import('libphonenumber-js/mobile');
  return parsePhoneNumberFromString(callingCode + number.trim())?.number ?? '';
}

/** "+60" as the account service stores it: its digits. */
export function digitsOf(callingCode: string): string {
  return callingCode.replace(/\D/g, '');
}

/** Tells an e-mail address from a phone number, from its first letter on. */
export function hasLetter(text: string): boolean {
  return /[a-z]/i.test(text);
}
