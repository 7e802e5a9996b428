/*
 * Answers each question about vouchers with a fixed result: an empty list, a total of 0, or exists
 * 0.
 */
import type { Services } from '../http/paths.ts';

/** Nobody owns a voucher yet. */
export default function ({ app }: Services) {
  app.post('/api/getRedemptionByUid', () => ({ success: 1, data: [] }));
  app.post('/api/getCountActiveVoucher', () => ({ success: 1, data: { total: 0 } }));
  app.post('/user/checkActiveVoucher', { edition: 'china' }, () => ({ success: 1, exists: 0 }));
}
