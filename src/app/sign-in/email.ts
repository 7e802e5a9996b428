const run = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const address = new RegExp(String.raw`^(${run}(\.${run})*|".+")@(${run}\.)+[^<>()[\]\\.,;:\s@"]{2,}$`, 'i');

/** What the sign-in pages take for an e-mail address: letters of every script, and blanks nowhere. */
export function isEmailAddress(text: string): boolean {
  return address.test(text);
}
