interface TypedNumber {
  /** "+60" */
  callingCode: string;
  /** Without the calling code. */
  number: string;
  /** "+60123456789" */
  whole: string;
}

/**
 * Reads what stands beside a calling code; undefined for what can be no number. A calling code that was typed as well
 * counts where it makes a number and the chosen one does not. Without a "+" only the chosen and the usual ones are taken
 * for one: most numbers of the mainland would be American, and a stranger would get the code.
 */
export async function readNumber(
  callingCode: string,
  typed: string,
  usual: readonly string[] = [],
): Promise<TypedNumber | undefined> {
  const { parsePhoneNumberFromString: parse } = await import('libphonenumber-js/mobile');
  const number = typed.trim();
  const asChosen = parse(callingCode + number);
  if (asChosen?.isValid()) return { callingCode, number, whole: asChosen.number };
  const asTyped = parse('+' + typed.replace(/\D/g, ''));
  if (!asTyped?.isValid()) return undefined;
  const code = `+${asTyped.countryCallingCode}`;
  if (!number.startsWith('+') && ![callingCode, ...usual].includes(code)) return undefined;
  return { callingCode: code, number: asTyped.nationalNumber, whole: asTyped.number };
}

/** "+60" as the account service stores it: its digits. */
export function digitsOf(callingCode: string): string {
  return callingCode.replace(/\D/g, '');
}

/** Tells an e-mail address from a phone number, from its first letter on. */
export function hasLetter(text: string): boolean {
  return /[a-z]/i.test(text);
}
