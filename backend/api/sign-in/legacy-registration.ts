/*
 * Creates an account from an e-mail address and password in a single request, with no code
 * involved, and signs it in at once with app tokens. Refusals are answered as success 0 with a
 * text.
 */
import type { Services } from '../../http/paths.ts';

interface Registration {
  name: string;
  gender: string;
  dob: string;
  picture: string;
  email: string;
  password: string;
}

/** Registration by e-mail address, as earlier versions of the app had it. */
export default function ({ app }: Services) {
  const path = '/user/createUserWithEmailAndPassword';
  app.post<Registration>(path, { open: true }, ({ body, edition, world, tokens }) => {
    const { email, password, gender, dob, name, picture } = body;
    if (!email || !password) return { success: 0, error: 'E-mail address and password are needed.' };
    // The address must be free within the caller's edition, which also decides the country stored
    // below.
    if (world.people.find(email, edition)) {
      return { success: 0, error: 'The email address is already in use by another account.' };
    }
    const country = edition === 'china' ? 'china' : 'malaysia';
    const account = { password, gender, dob };
    const person = world.people.add({ edition, country, email, name, picture, account });
    return { success: 1, ...tokens.appPair(person) };
  });
}
