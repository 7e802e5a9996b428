import { jwtDecode } from 'jwt-decode';
import { appRoles } from '../../../environments/environment';

const missing = (value: unknown) => value == null || value === '';

/** Whether a value is missing or an empty text; of a record, whether any of the named fields is. */
export function isEmpty(value: unknown, fields: string[] = []): boolean {
  if (typeof value !== 'object' || value === null) return missing(value);
  return fields.some((field) => missing((value as Record<string, unknown>)[field]));
}

/** How many items a list, fields a record or characters a text has. */
export function lengthOf(value: unknown): number {
  if (typeof value === 'string' || Array.isArray(value)) return value.length;
  return value == null ? 0 : Object.keys(value).length;
}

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

/** Whether an access token of the account service admits to the app; its signature is the service's matter. */
export function hasAppRole(token: string): boolean {
  try {
    const roles = jwtDecode<{ realm_access?: { roles?: unknown } }>(token).realm_access?.roles;
    return Array.isArray(roles) && appRoles.some((role) => roles.includes(role));
  } catch {
    return false;
  }
}

/** Whether a text is JSON, or any other value can be written as JSON. */
export function isJson(value: unknown): boolean {
  if (value == null) return false;
  try {
    JSON.parse(typeof value === 'string' ? value : JSON.stringify(value));
    return true;
  } catch {
    return false;
  }
}
