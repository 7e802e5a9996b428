import { Outcome } from '../../core/http/backend';

/** The international backend says "Ok" to a message that it has stored; anything else is a refusal. */
export async function saidOk(asked: Promise<Outcome<{ message?: string }>>): Promise<Outcome<object>> {
  const outcome = await asked;
  const isStored = outcome.is !== 'accepted' || outcome.reply.message === 'Ok';
  return isStored ? outcome : { is: 'refused', reply: outcome.reply };
}
