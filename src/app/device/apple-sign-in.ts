import { platformName } from './platform';

export const canSignInWithApple = () => platformName() === 'ios';

/** Gives Apple's identity token for the guest, with name and e-mail asked for; rejects when the guest cancels. */
export async function signInWithApple(): Promise<string> {
  if (!canSignInWithApple()) throw new Error('Sign in with Apple is not available.');
  const { AppleSignIn, SignInScope } = await import('@capawesome/capacitor-apple-sign-in');
  const { idToken } = await AppleSignIn.signIn({ scopes: [SignInScope.FullName, SignInScope.Email] });
  return idToken;
}
