import Hashids from 'hashids';
import { idCodeSalts } from '../../environments/constants';

const vouchers = new Hashids(idCodeSalts.voucher, 7);
/** Read out and typed by people, so without the letters that look like a 1. */
const ambassadors = new Hashids(
  idCodeSalts.ambassador,
  6,
  'abcdefghjkmnopqrstuvwxyzABCDEFGHJKMNOPQRSTUVWXYZ1234567890',
);

/** The code that outlets read off a voucher. */
export const voucherCode = (id: number | string) => vouchers.encode(String(id));

export const ambassadorCode = (uid: number | string) => ambassadors.encode(String(uid));
