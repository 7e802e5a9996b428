/** What to say of a new password; nothing when it will do. */
export function passwordFault(password: string): string {
  if (password.length < 8) return 'forgotpw.pass_chk_1';
  return /\s/.test(password) ? 'forgotpw.pass_chk_3' : '';
}
