/** Why a new password is refused, as a text key; empty when it will do. */
export function passwordFault(password: string): string {
  if (password.length < 8) return 'forgotpw.pass_chk_1';
  return /\s/.test(password) ? 'forgotpw.pass_chk_3' : '';
}

/** Why a new password, typed twice, is refused. */
export function newPasswordFault(password: string, again: string): string {
  if (!password || !again) return 'swal.Everything must be filled up';
  return passwordFault(password) || (password === again ? '' : "swal.Password doesn't match");
}
