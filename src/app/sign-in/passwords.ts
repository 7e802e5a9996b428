/** What to say under each field of a new password that is typed twice; nothing under both when it will do. */
export function newPasswordFaults(password: string, again: string): [string, string] {
  const unfilled = password && again ? '' : 'swal.Everything must be filled up';
  return [
    unfilled || passwordFault(password),
    unfilled || (password === again ? '' : "swal.Password doesn't match"),
  ];
}

function passwordFault(password: string): string {
  if (password.length < 8) return 'forgotpw.pass_chk_1';
  return /\s/.test(password) ? 'forgotpw.pass_chk_3' : '';
}
