import { format } from 'date-fns';
import { mpaySettings } from '../../../environments/environment';
import { sha256 } from '../../core/sha256';

export interface MpayOrder {
  id: string;
  /** In hundredths. */
  amount: number;
  /** Which of the gateway's ways to pay. */
  payMethod?: string;
  /** The backend whose pages the gateway calls. */
  api: string;
  /** That of them which hears of the payment. */
  callback: string;
}

/** The order of the signature; those that the gateway knows and we never send are empty. */
const signed = `
  accounttype amt currency customerid customizeddata datetime extrafield1 extrafield2 extrafield3 locale
  merchant_tid merchantid notifyurl ordernum paymethod returnurl storeid tokenid`
  .trim()
  .split(/\s+/);

/** The signed address of the gateway's page for one order. */
export function mpayAddress(order: MpayOrder, now: Date, salt: string): string {
  const { merchantId, merchantTid, secureKey, url } = mpaySettings;
  const fields: Record<string, string> = {
    version: '5.0',
    merchantid: merchantId,
    storeid: '1',
    merchant_tid: merchantTid,
    ordernum: order.id,
    datetime: format(now, 'yyyyMMddHHmmss'),
    amt: (order.amount / 100).toFixed(2),
    depositamt: '',
    currency: 'HKD',
    paymethod: order.payMethod ?? '',
    locale: 'en_US',
    returnurl: `${order.api}/hellopayment`,
    notifyurl: order.api + order.callback,
    accounttype: '',
    customizeddata: '',
    extrafield1: '',
    extrafield2: '',
    extrafield3: '',
    salt,
  };
  const text = [salt, signed.map((name) => fields[name] ?? '').join(''), secureKey].join(';');
  const hash = sha256(text.replaceAll('"', ''));
  return `${url}?${new URLSearchParams({ ...fields, hash })}`;
}
