import type { Services } from '../http/paths.ts';

/** The cards that a guest has stored for later payments: none. */
export default function ({ app }: Services) {
  app.post('/getPaymentMethods', () => ({ success: 1, data: { data: [] } }));
}
