/*
 * Holds the rules of the application in steps: which steps appear, when one is complete and what
 * is sent at the end. The table of needs links a step's switches to the draft's fields, separately
 * for each edition, and isComplete reads it together with the switches. The functions keep no
 * state; the page hands them the draft and the step.
 */
import { EditionName } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { KycStep } from '../../core/records/settings';

export const emptyDraft = {
  /** "nric", "citizen_cert" or "passport". */
  kind: '',
  front: '',
  back: '',
  selfie: '',
  tin: '',
  agreesTin: false,
  agreesTin2: false,
  name: '',
  number: '',
  dob: '',
  address: '',
  state: '',
  city: '',
  postcode: '',
  bankCard: '',
  bankBook: '',
  account: '',
  bankName: '',
  bankNameZh: '',
  branch: '',
  signature: '',
  agrees: false,
};

export type KycDraft = typeof emptyDraft;

/**
 * The outer key is the step's id, the inner one a switch in its checkList, and the list names the
 * draft's fields. The names can differ: in the bank step the switch name asks for bankName.
 */
type Needs = Partial<Record<KycStep['id'], Record<string, (keyof KycDraft)[]>>>;

const sign: Needs['sign'] = { sign: ['signature'], tnc: ['agrees'] };

/** What has to be there when a switch of the step is on. */
const needs: Record<EditionName, Needs> = {
  international: {
    tin: { id: ['tin'], tnc_tin: ['agreesTin'], tnc_tin2: ['agreesTin2'] },
    personal: {
      name: ['name'],
      id: ['number'],
      dob: ['dob'],
      address: ['address', 'city', 'postcode', 'state'],
    },
    bank: {
      photo: ['bankCard'],
      book: ['bankBook'],
      account: ['account'],
      name: ['bankName'],
      branch: ['branch'],
      paypal: ['account'],
    },
    sign,
  },
  china: {
    personal: { name: ['name'], id: ['number'], dob: ['dob'], address: ['address'] },
    bank: { photo: ['bankCard'], account: ['account'], name: ['bankName'] },
    sign,
  },
};

export const allows = (step: KycStep, field: string) => isOn(step.checkList?.[field]?.allow);

/** Those that the country has switched on, and that have a page. */
export function enabledSteps(process: KycStep[] = [], edition: EditionName): KycStep[] {
  // China drops the tin and keeps a bank even without a checkList. Elsewhere tin and bank need at
  // least one entry in theirs; entries that are switched off count too, since only the keys are
  // counted.
  return process.filter(
    ({ id, status, checkList }) =>
      isOn(status) &&
      (edition === 'china'
        ? id !== 'tin'
        : !['tin', 'bank'].includes(id) || Object.keys(checkList ?? {}).length > 0),
  );
}

/** Whether the guest may go on. What the country has no choice of is `unasked`. */
export function isComplete(
  step: KycStep,
  draft: KycDraft,
  edition: EditionName,
  unasked: readonly (keyof KycDraft)[] = [],
): boolean {
  // These two steps are judged without their checkList, so they have no entry in needs.
  if (step.id === 'locality') return !!draft.kind;
  if (step.id === 'id') return hasPhotos(draft, edition);
  // A step without an entry gives an empty list, and every on an empty list is true, so such a
  // step never holds the guest back.
  const fields = Object.entries(needs[edition][step.id] ?? {});
  // An empty text and an agreement that is still false both count as missing.
  const isThere = (value: keyof KycDraft) => !!draft[value] || unasked.includes(value);
  return fields.every(([field, values]) => !allows(step, field) || values.every(isThere));
}

/**
 * A card needs all three photos. Otherwise the front is enough, and a selfie can stand in for it
 * with a passport or in China. A certificate with only a selfie is therefore incomplete elsewhere.
 */
function hasPhotos({ kind, front, back, selfie }: KycDraft, edition: EditionName): boolean {
  if (kind === 'nric') return !!(front && back && selfie);
  return !!(front || (selfie && (kind === 'passport' || edition === 'china')));
}

/** What is sent. Some fields are always there, others only with a value. */
export function kycFields(draft: KycDraft, signature: string, country: string, edition: EditionName): object {
  // The signature is the one handed in, not draft.signature. Agreements serve only isComplete and
  // are not sent.
  const both = {
    country,
    name: draft.name || undefined,
    dob: draft.dob || undefined,
    phone: '',
    address: draft.address,
    bank_name: draft.bankName || undefined,
    bank_holder: draft.name,
    bank_account: draft.account || undefined,
    ic_number: draft.number || undefined,
    ic_front: draft.front || undefined,
    ic_back: draft.back || undefined,
    ic_profile: draft.selfie || undefined,
    bank_card: draft.bankCard || undefined,
    video_link: '',
    referral_code: '',
    signature,
  };
  // The order matters: bank_holder after the spread replaces the one in both, so an empty name
  // goes as undefined here and as an empty string elsewhere.
  if (edition === 'china')
    return {
      ...both,
      bank_name_zh: draft.bankNameZh || undefined,
      bank_holder: draft.name || undefined,
    };
  return {
    ...both,
    bank_name_zh: draft.bankNameZh,
    bank_branch: draft.branch,
    bank_book: draft.bankBook || undefined,
    city: draft.city,
    postcode: draft.postcode,
    state: draft.state,
    tin: draft.tin,
  };
}
