/*
 * Puts together what the form for paid singers needs: its steps, the parts of the short form, the
 * banks and the contract. The country alone decides what differs, and just Malaysia and Hong Kong
 * are treated apart. The contract texts are built once when the module loads, while the steps are
 * made anew on each call.
 */
import type { Picture } from '../../files/pictures.ts';

/**
 * `on` and `off` are shared by many entries below. An entry that needs more spreads them into a
 * new object; changing one in place would change it everywhere.
 */
const on = { allow: 1 };
const off = { allow: 0 };

/** What a country asks of the singers whom it pays: the steps of the long form, and the parts of the short one. */
export function kycSettings(country: string, picture: Picture) {
  const sample = (name: string) => picture('product', name);
  // Malaysia switches on the 'tin' step, the `imask_trigger` flags of the 'personal' step, the
  // bank branch and `NRIC_format`.
  const isMalaysia = country === 'malaysia';
  const steps = [
    {
      id: 'locality',
      option: { nric: { active: 1 }, citizen_cert: { active: 0 }, passport: { active: 1 } },
    },
    {
      id: 'id',
      example: {
        front_photo: sample('card: front'),
        back_photo: sample('back: back'),
        selfie_photo: sample('selfie'),
        front_passport: sample('passport'),
        selfie_passport: sample('selfie'),
      },
    },
    {
      id: 'tin',
      status: isMalaysia ? 1 : 0,
      checkList: { id: { ...on, imask_trigger: 1 }, tnc_tin: on, tnc_tin2: on },
    },
    {
      id: 'personal',
      checkList: {
        name: { ...on, imask_trigger: isMalaysia ? 1 : 0, imask_format: '^[A-Za-z\\s]*$' },
        id: { ...on, imask_trigger: isMalaysia ? 1 : 0, imask_format: '000000-00-0000' },
        dob: on,
        address: on,
      },
    },
    {
      id: 'bank',
      checkList: { photo: on, book: off, account: on, name: on, branch: isMalaysia ? on : off, paypal: off },
      example: { bank_card: sample('back: bank card'), bank_book: sample('card: bank book') },
    },
    { id: 'sign', checkList: { sign: on, tnc: on } },
  ];
  // Hong Kong's short form asks for three more parts: bank card, phone and address.
  const more = country === 'hongkong' ? 1 : 0;
  // The default `status: 1` stands before the spread, so a step's own value wins: 'tin' stays 0
  // outside Malaysia. `contract` is declared further down, which works because it is read only
  // when the function is called.
  return {
    kycProcess: steps.map((step) => ({ status: 1, ...step })),
    kyc: { ic: 1, name: 1, dob: 1, bank: 1, bank_card: more, phone: more, address: more, signature: 1 },
    NRIC_format: isMalaysia ? '000000-00-0000' : undefined,
    bankList2: [
      { name_en: 'Harbour Bank', name_cn: '海港银行', time: 3 },
      { name_en: 'Lantern Savings', name_cn: '灯笼储蓄', time: 3 },
      { name_en: 'Banyan Bank', name_cn: '榕树银行', time: 2 },
      { name_en: 'Ferry Trust', name_cn: '渡轮信托', time: 1 },
      { name_en: 'Kopi Bank', name_cn: 'Kopi Bank', time: 1 },
    ],
    s2e_contract: contract,
  };
}

/**
 * Empty paragraphs, to be found by their ids. Each language gets the same ones, so filling them in
 * does not depend on the language.
 */
const person = '<p id="name_con"></p><p id="ic_con"></p><p id="address_con"></p><p id="phone_con"></p>';
/**
 * The texts go into the HTML as they are, so a `<` or `&` in them would have to be written as an
 * entity.
 */
const inWords = (title: string, share: string, end: string) =>
  `<h2>${title}</h2>${person}<p>${share}</p><p>${end}</p>`;
/**
 * Each call of `kycSettings` hands out this same object, not a copy.
 */
const contract = {
  English: inWords(
    'Contract with our singers',
    'The house pays the singer for the gifts that a song has brought.',
    'Either side may end this at any time.',
  ),
  Chinese: inWords('歌手合约', '本店按歌曲收到的礼物向歌手付款。', '双方可随时终止合约。'),
  Traditional: inWords('歌手合約', '本店按歌曲收到的禮物向歌手付款。', '雙方可隨時終止合約。'),
  Cantonese: inWords('歌手合約', '本店按首歌收到嘅禮物俾錢歌手。', '雙方隨時可以終止合約。'),
  Japanese: inWords(
    '歌手との契約',
    '店は曲に贈られたギフトに応じて歌手に支払います。',
    'どちらからでもいつでも終了できます。',
  ),
  Thailand: inWords('สัญญากับนักร้อง', 'ร้านจ่ายเงินให้นักร้องตามของขวัญที่เพลงได้รับ', 'ทั้งสองฝ่ายยกเลิกได้ทุกเมื่อ'),
  Vietnamese: inWords(
    'Hợp đồng với ca sĩ',
    'Quán trả tiền cho ca sĩ theo quà mà bài hát nhận được.',
    'Hai bên có thể kết thúc bất cứ lúc nào.',
  ),
};
