/*
 * Turns the last application into a draft for the form, and the filled draft into the body that is
 * sent, without keeping any state. draftFrom and dayOf lead from the record to plain text; pathFor
 * and onePageFields lead back, with one branch for China and one for the rest, whose field names
 * differ. The day of birth travels between a moment in milliseconds and a local calendar day.
 */
import { EditionName } from '../../core/edition';
import { KstaApplication } from '../applications';

/** What the guest fills in. */
export interface OnePageDraft {
  kind: string;
  front: string;
  back: string;
  selfie: string;
  name: string;
  number: string;
  dob: string;
  phone: string;
  address: string;
  bankCard: string;
  account: string;
  bankName: string;
  bankNameZh: string;
  signature: string;
}

const card = {
  front: 'apply-form2.Front photo',
  back: 'apply-form2.Back photo',
  selfie: 'apply-form2.Selfie with your ID Card',
  person: 'apply-form2.Basic Information',
  name: 'apply-form.name',
  number: 'apply-form2.Identity Card Number',
};
const passport = {
  ...card,
  front: 'apply-form2.Front passport photo',
  selfie: 'apply-form2.Selfie with your passport',
};
const hongKongCard = {
  front: 'apply-form.front_hk',
  back: 'apply-form.back_hk',
  selfie: 'apply-form.selfie_hk',
  person: 'apply-form.personal_hk',
  name: 'apply-form.name_hk',
  number: 'apply-form.hkic',
};

/** What the form calls the guest's papers, and what stands on them. */
export function wordsFor(kind: string, country: string): typeof card {
  // The passport is asked about first, so its words also hold in Hong Kong.
  if (kind === 'passport') return passport;
  return country === 'hongkong' ? hongKongCard : card;
}

/** Begins with what the last application said; photos and signature are asked for again. */
export function draftFrom(last: KstaApplication = {}): OnePageDraft {
  return {
    kind: 'nric',
    front: '',
    back: '',
    selfie: '',
    phone: '',
    address: '',
    bankCard: '',
    bankNameZh: '',
    signature: '',
    name: last.bank_holder ?? '',
    number: last.ic_number ?? '',
    dob: dayOf(last.dob),
    account: last.bank_account ?? '',
    bankName: last.bank_name ?? '',
  };
}

/** A rejected application is over; any other is changed. */
export function pathFor(last: KstaApplication | undefined, edition: EditionName): string {
  // Both conditions count: number 7 with the status Pending is changed, while a missing number, a
  // 0 or the status Rejected leads to a new application.
  const changes = !!last?.no && last.status !== 'Rejected';
  if (edition === 'china') return changes ? '/user/updateKstaApplication' : '/user/newKstaApplication';
  return changes ? '/api/updateapplyksta' : '/api/insertkstaapply';
}

/** Phone and address only where the guest has been; what they have erased there is sent as empty. */
export function onePageFields(
  draft: Omit<OnePageDraft, 'phone' | 'address'> & Partial<OnePageDraft>,
  signature: string,
  country: string,
  edition: EditionName,
  last?: KstaApplication,
): object {
  // A text with a time and no zone is read as local midnight; a bare date would be read as UTC and
  // could fall on another day. An empty dob gives NaN, so the form has to require it.
  const dob = new Date(`${draft.dob}T00:00`).getTime();
  const { name, phone, address, account, number, front, back, selfie } = draft;
  // Here bank_holder comes from the last application and not from name: undefined without one, an
  // empty string if it had no holder. Optional values that are empty become undefined.
  if (edition === 'china')
    return {
      name,
      dob,
      phone,
      address,
      country,
      bank_name: draft.bankName || undefined,
      bank_name_zh: draft.bankNameZh || undefined,
      bank_holder: last && (last.bank_holder ?? ''),
      bank_account: account || undefined,
      ic: number,
      icfront_photo: front,
      icback_photo: back || undefined,
      ic_photo: selfie,
      bank_card: draft.bankCard || undefined,
      type: 'ic',
      signature: signature || undefined,
      no: last?.no ?? null,
    };
  // The name is also sent as bank_holder, which is where draftFrom finds it again.
  return {
    name,
    dob,
    phone,
    address,
    file: '',
    country,
    bank_name: draft.bankName,
    bank_name_zh: draft.bankNameZh,
    bank_holder: name,
    bank_account: account,
    ic_number: number,
    ic_front: front,
    ic_back: back,
    ic_profile: selfie,
    bank_card: draft.bankCard,
    type: 'ic',
    referral_code: '',
    signature,
    no: last?.no,
  };
}

/** "yyyy-MM-dd" where the guest is. */
function dayOf(moment?: number | string): string {
  // A missing moment becomes an invalid date and so an empty field. A moment of 0 is a real date,
  // since ?? replaces only null and undefined.
  const date = new Date(moment ?? NaN);
  if (isNaN(date.getTime())) return '';
  const two = (part: number) => String(part).padStart(2, '0');
  // Local parts match the local midnight in onePageFields: at UTC+8, midnight of 5 January is
  // still 4 January in UTC. getMonth counts from 0, so January becomes 1 and then 01.
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}
