/*
 * Answers 201 with the payment's uuid in the body and the address of its page in the `Location`
 * header.
 */
import type { Backend } from '../backend.ts';
import { type Payment, payments } from '../world/money/payments.ts';
import { Reply } from './answer.ts';

/** Tells the app where the guest pays. */
export function toPaymentPage(payment: Payment, { world }: Backend): Reply {
  const Location = world.part(payments).pageOf(payment);
  return new Reply(201, { status: 'SUCCESS', data: { uuid: payment.uuid } }, { Location });
}
