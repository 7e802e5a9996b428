const run = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const address = new RegExp(String.raw`^(${run}(\.${run})*|".+")@(${run}\.)+[^<>()[\]\\.,;:\s@"]{2,}$`, 'i');

/** What the sign-in pages take for an e-mail address: letters of every script, and blanks nowhere. */
export function isEmailAddress(text: string): boolean {
  return address.test(text);
}

/** Tells an e-mail address from a phone number, from its first letter on. */
export function hasLetter(text: string): boolean {
  return /[a-z]/i.test(text);
}
