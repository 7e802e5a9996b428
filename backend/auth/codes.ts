import { oneTimeCode } from '../settings.ts';

/** What a code was asked for; it proves nothing else. */
export type Purpose = 'LOGIN' | 'REGISTRATION' | 'RESET_PASSWORD' | 'NEW_NUMBER';

/** How long a code is good, in seconds. */
export const codeLifetime = 120;
const proofLifetime = 30 * 60;

/** The one-time codes sent to phones, and the numbers that were proven with one. */
export class Codes {
  private readonly sent = new Map<string, number>();
  private readonly proven = new Map<string, number>();

  send(purpose: Purpose, phone: string): void {
    this.sent.set(`${purpose} ${phone}`, Date.now() + codeLifetime * 1000);
  }

  /** Whether this is the code that was sent; it is good for one use, and then the number is proven. */
  accept(purpose: Purpose, phone: string, code: string): boolean {
    const place = `${purpose} ${phone}`;
    if (code !== oneTimeCode || !((this.sent.get(place) ?? 0) > Date.now())) return false;
    this.sent.delete(place);
    this.proven.set(place, Date.now() + proofLifetime * 1000);
    return true;
  }

  isProven(purpose: Purpose, phone: string): boolean {
    return (this.proven.get(`${purpose} ${phone}`) ?? 0) > Date.now();
  }

  /** A proof is used up by what it was given for. */
  settle(purpose: Purpose, phone: string): void {
    this.proven.delete(`${purpose} ${phone}`);
  }
}
