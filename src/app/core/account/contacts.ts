const run = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const address = new RegExp(
  String.raw`^(${run}(\.${run})*|".+")@(\[\d{1,3}(\.\d{1,3}){3}\]|(${run}\.)+[^<>()[\]\\.,;:\s@"]{2,})$`,
  'i',
);

/** Letters of every script, and blanks nowhere. */
export function isEmail(text: string): boolean {
  return address.test(text);
}

/** Takes the number with its calling code, "+60123456789". The plans of mobile numbers load with the first call. */
export async function isPhoneNumber(number: string | null | undefined): Promise<boolean> {
  const { isValidPhoneNumber } = await import('libphonenumber-js/mobile');
  return isValidPhoneNumber(number ?? '');
}
