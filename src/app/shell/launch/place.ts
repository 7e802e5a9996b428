/**
 * Where in the app a guest is, as far as the launch cares: on the start page, on a sign-in page, which relies
 * on the launch to lead on, on another page that needs no session, or anywhere else.
 */
export type Place = 'start' | 'signIn' | 'signUp' | 'inside';

/** The launch leads on from here; elsewhere the guest has a page to go on with. */
export const isLedOn = (place: Place) => place === 'start' || place === 'signIn';

export function placeOf(url: string): Place {
  const page = url.split(/[?#]/)[0].split('/').pop();
  if (!page || page === 'login-landing') return 'start';
  if (/^(china-)?login(-email|-phone)?$|^login-(page|signup)/.test(page)) return 'signIn';
  return /^(china-)?(login|signup|register|forgot)/.test(page) ? 'signUp' : 'inside';
}
