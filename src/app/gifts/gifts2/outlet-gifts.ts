import { isOff, isOn } from '../../core/is-on';
import { GiftItem } from '../../core/records/gifts';
import { Switch } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { inScript } from '../../core/texts/chinese-script';

/** What a gift, one of its levels or one of its options costs at an outlet. */
interface OutletPrice {
  kcredit?: number;
  kpoint?: number;
  honorpoint?: number;
  lightId?: number | string;
  stock?: number;
}

interface Drawn {
  name: string;
  picture?: string;
  thumbnail?: string;
  url?: string;
  duration?: number;
  outlets?: Record<string, OutletPrice>;
}

interface GiftOptionRecord extends Drawn {
  id: string;
  lvl: number;
  mul_name: string;
}

/** A gift as it lies in the realtime database. */
export interface RealtimeGiftItem extends Drawn {
  key: string;
  category: string | number;
  status?: Switch;
  audio?: string;
  type?: string;
  volume?: number;
  bonusMark?: number;
  SVIP?: Switch;
  SVIP_lvl?: number;
  stockLimit?: Switch | 'true';
  temp_free?: Switch;
  temp_free_outlet?: string;
  trigger?: Switch;
  levels?: { l0: Drawn; l1: Drawn; l2?: Drawn };
  multiplier?: Switch;
  multiplier_list?: Record<string, GiftOptionRecord>;
}

export interface RealtimeGiftCategory {
  id: string | number;
  name_en: string;
  name_ch: string;
  status?: boolean;
  priority: number;
  SVIP?: Switch;
  SVIP_lvl?: number;
}

/** A gift with the price of the outlet, in one of its forms. */
export interface OutletGift extends GiftItem {
  record: RealtimeGiftItem;
  form: Drawn;
  honorpoint?: number;
  lightId?: number | string;
  /** To choose from before it is sent. */
  options: { label: string; gift: OutletGift }[];
}

export interface GiftSection {
  id: string;
  label: string;
  gifts: OutletGift[];
}

interface Visit {
  location: string;
  svipLevel: number;
  /** Tiles show the smaller pictures; gifts without one stay away. */
  thumbnails: boolean;
  language: string;
  /** Testers have a catalogue of their own, and of it only this category. */
  only?: string;
}

/** Locked categories move back by so much. */
const lockedPriority = 300;

/** What the outlet offers, cheapest first, in the order of the categories. */
export function giftSections(
  gifts: RealtimeGiftItem[],
  categories: RealtimeGiftCategory[],
  { location, svipLevel, thumbnails, language, only }: Visit,
): GiftSection[] {
  const offered = gifts
    .filter(({ status, outlets }) => !isOff(status) && outlets?.[location])
    .filter((gift) => !thumbnails || forms(gift).every(({ thumbnail }) => thumbnail))
    .filter((gift) => !isLimited(gift) || (gift.outlets?.[location].stock ?? 0) > 0)
    .map((gift) => outletGift(gift, location));
  const priority = ({ priority, SVIP, SVIP_lvl = 0 }: RealtimeGiftCategory) =>
    priority + (isOn(SVIP) && SVIP_lvl > svipLevel ? lockedPriority : 0);
  return categories
    .filter(({ id, status }) => (only ? id === only : status))
    .toSorted((a, b) => priority(a) - priority(b))
    .map((category) => ({
      id: String(category.id),
      label: nameOf(category, language),
      gifts: offered
        .filter(({ record }) => String(record.category) === String(category.id))
        .toSorted((a, b) => a.kc - b.kc),
    }))
    .filter(({ gifts }) => gifts.length);
}

/** The gift in another form, at the price of that form. */
export function inForm(gift: OutletGift, form: Drawn, location: string): OutletGift {
  const { kcredit = 0, kpoint, honorpoint, lightId } = form.outlets?.[location] ?? {};
  const { name, picture, thumbnail = '', url } = form;
  return { ...gift, form, name, picture, thumbnail, url, kc: kcredit, kpoint, honorpoint, lightId };
}

function outletGift(record: RealtimeGiftItem, location: string): OutletGift {
  const { key, SVIP, SVIP_lvl, trigger, multiplier, multiplier_list } = record;
  const plain = {
    no: key,
    giftkey: key,
    key,
    record,
    form: record,
    name: record.name,
    kc: 0,
    options: [],
    svip: isOn(SVIP) ? 1 : 0,
    svip_level: SVIP_lvl,
    trigger: isOn(trigger) ? 1 : 0,
    stockLimit: isLimited(record) ? 1 : 0,
  } as OutletGift;
  const gift = inForm(plain, record, location);
  const options = isOn(multiplier) ? soundRecords<GiftOptionRecord>(multiplier_list, 'lvl') : [];
  return {
    ...gift,
    options: options
      .toSorted((a, b) => a.lvl - b.lvl)
      .map((option) => ({ label: option.mul_name, gift: inForm(gift, option, location) })),
  };
}

/** Chinese names come in the guest's own script, other languages make do with the English one. */
function nameOf({ name_en, name_ch }: RealtimeGiftCategory, language: string): string {
  if (language === 'Chinese') return inScript(name_ch, 'Simplified');
  return ['Cantonese', 'Traditional'].includes(language) ? inScript(name_ch, 'Traditional') : name_en;
}

const forms = (gift: RealtimeGiftItem): Drawn[] => (gift.levels ? Object.values(gift.levels) : [gift]);
const isLimited = ({ stockLimit }: RealtimeGiftItem) => isOn(stockLimit) || stockLimit === 'true';
