/*
 * Routes by which a signed-in guest picks the titles they wear and edits their own profile, and
 * the extra fields that go with a shared user record. An edit is split in two: personal details
 * are written straight into user.account, while name, picture and worn titles go through
 * world.people.change. The callback given to share reads the same account fields back and renames
 * them for the client, so a field added on one side needs its counterpart on the other.
 */
import { type Services, china } from '../../http/paths.ts';
import type { Account } from '../../world/people/people.ts';
import { sumOf, support } from '../../world/people/support.ts';

interface ChinaProfile {
  name: string;
  description: string;
  picture: string;
  job: string;
  dob: number;
  gender: string;
  hobby: unknown[];
  iglink: string;
  fblink: string;
}

const genders: Record<string, string> = { F: 'Female', M: 'Male', O: 'Other' };
/**
 * A code without an entry passes through unchanged: 'F' gives 'Female', and 'Female' stays
 * 'Female'.
 */
const wordOf = (gender: string) => genders[gender] ?? gender;

/** What guests tell of themselves, and which of their titles they wear. */
export default function ({ app, share, fill }: Services) {
  app.post('/api/updateUserTitle', ({ body, user, world }) => {
    const chosen = user.titles.filter(({ type }) => type === body.type);
    // Without a type an empty choice is accepted, which takes the worn titles off; a named type
    // must match a title the user owns.
    if (body.type && !chosen.length) return { success: 0, message: 'This title is not yours.' };
    world.people.change(user, { worn: chosen });
    return { success: 1 };
  });

  app.post<{ id: number }>('/user/setUsingTitle', china, ({ body, user, world }) => {
    const worn = user.titles.filter(({ id }) => id === body.id);
    // The id -1 may match nothing and then leaves no title worn.
    if (body.id !== -1 && !worn.length) return { success: 0 };
    world.people.change(user, { worn });
    return { success: 1 };
  });

  app.post<ChinaProfile>('/user/updateUserProfile', china, ({ body, user, world }) => {
    const { name, picture, description, job, dob, gender, hobby: hobbies, iglink, fblink } = body;
    if (!name || !gender || typeof dob !== 'number') return { success: 0 };
    const account: Partial<Account> = { description, job, gender, hobbies, igLink: iglink, fbLink: fblink };
    // The client sends milliseconds but the account keeps the UTC day: 946684800000 is stored as
    // '2000-01-01'.
    Object.assign(user.account, account, { dob: new Date(dob).toISOString().slice(0, 10) });
    world.people.change(user, { name, picture });
    return { success: 1 };
  });

  share('user', (user, { world }) => {
    const { gender, description, job, dob, hobbies, igLink, fbLink } = user.account;
    const sums = world.part(support);
    return {
      gender: wordOf(gender),
      description,
      iglink: igLink,
      fblink: fbLink,
      verifiedbadge: world.picture('badge', 'Verified'),
      ...(user.edition === 'china' && {
        job,
        dob: Date.parse(dob) || undefined,
        hobby: hobbies,
        total_contributor: sumOf(sums.by(user)),
        total_receive: sumOf(sums.of(user)),
      }),
      ...(user.uid === 'my-01' && { ambassador_malaysia: 1, ambassadorcode: 'MEI2026' }),
    };
  });

  fill(({ world }) => world.tree.set('appFeedback', { link: `${world.assetHost}/feedback` }));
}
