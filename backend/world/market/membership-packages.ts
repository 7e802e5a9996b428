/*
 * Sells bundles of vouchers and keeps what was bought, in memory, for as long as the object lives.
 * A purchase goes from `onSale`, which prices the designs for a guest, through `sale`, which
 * checks the offer and returns a `deliver` callback, to `add`, which makes the vouchers and lowers
 * the stock. Afterwards `use` marks single vouchers by their own dates. Designs are known outside
 * by their place in the list plus one, and that number links an owned package to its design and
 * its remaining stock.
 */
import type { Backend } from '../../backend.ts';
import { gatewaysIn, switchedOn } from '../money/packages.ts';
import type { Person } from '../people/people.ts';
import type { Sale } from '../money/sales.ts';
import { gemPrice } from '../house/settings.ts';
import { aDay } from '../days.ts';
import type { World } from '../world.ts';

type Text = Record<string, string>;

/** In the languages that packages are written in: none of them is Japanese. */
function text(
  English: string,
  Chinese: string,
  Traditional: string,
  Thailand: string,
  Vietnamese: string,
): Text {
  // Cantonese has no wording of its own and takes the Traditional text.
  return { English, Chinese, Traditional, Cantonese: Traditional, Thailand, Vietnamese };
}

interface Kind {
  id: number;
  title: Text;
  description: Text;
  /** "voucher" is scanned by the staff; the others become passes. */
  type: 'voucher' | 'singing' | 'express';
}

const kinds: Kind[] = [
  {
    id: 3,
    type: 'singing',
    title: text('Sing Pass', '唱歌券', '唱歌券', 'บัตรร้องเพลง', 'Vé hát'),
    description: text(
      'One song for nothing',
      '免费唱一首歌',
      '免費唱一首歌',
      'ร้องฟรีหนึ่งเพลง',
      'Hát miễn phí một bài',
    ),
  },
  {
    id: 7,
    type: 'voucher',
    title: text('Jug of beer', '一壶啤酒', '一壺啤酒', 'เบียร์หนึ่งเหยือก', 'Bình bia'),
    description: text('For your table', '全桌共享', '全桌共享', 'สำหรับโต๊ะของคุณ', 'Cho cả bàn'),
  },
  {
    id: 9,
    type: 'express',
    title: text('Express Pass', '快速通行券', '快速通行券', 'บัตรคิวด่วน', 'Vé ưu tiên'),
    description: text('Sing next', '下一首就唱', '下一首就唱', 'ร้องเป็นคิวถัดไป', 'Hát ngay lượt sau'),
  },
];

interface Design {
  title: Text;
  description: Text;
  /** In gems, whose price each country sets. */
  worth: number;
  /**
   * How many can be sold in all; with 0 the design is listed but `sale` refuses it from the start.
   */
  capacity: number;
  /** How many of each kind. */
  content: Record<number, number>;
}

/**
 * The order matters: the place gives the offer its number, its thumbnail and its slot in `left`.
 * The keys of `content` must be ids from `kinds`.
 */
const designs: Design[] = [
  {
    title: text('Weekend singer', '周末歌手', '週末歌手', 'นักร้องสุดสัปดาห์', 'Ca sĩ cuối tuần'),
    description: text(
      'A month of Saturdays, with a jug for the table.',
      '一个月的周六，还有一壶啤酒。',
      '一個月的週六，還有一壺啤酒。',
      'วันเสาร์ทั้งเดือน พร้อมเบียร์สำหรับโต๊ะ',
      'Trọn tháng thứ Bảy, kèm một bình bia.',
    ),
    worth: 900,
    capacity: 40,
    content: { 3: 4, 7: 2 },
  },
  {
    title: text('Every night', '夜夜笙歌', '夜夜笙歌', 'ทุกคืน', 'Mỗi đêm'),
    description: text(
      'Sing whenever you like, and skip the queue.',
      '想唱就唱，还能插队。',
      '想唱就唱，還能插隊。',
      'ร้องเมื่อไรก็ได้ แถมลัดคิว',
      'Hát bất cứ lúc nào, không phải chờ.',
    ),
    worth: 2500,
    capacity: 12,
    content: { 3: 12, 7: 4, 9: 3 },
  },
  {
    title: text('First hundred', '首批一百位', '首批一百位', 'ร้อยคนแรก', 'Một trăm người đầu'),
    description: text(
      'For those who were here from the start.',
      '献给最早的朋友。',
      '獻給最早的朋友。',
      'สำหรับคนที่มาตั้งแต่แรก',
      'Dành cho những người đến đầu tiên.',
    ),
    worth: 1500,
    capacity: 0,
    content: { 3: 8 },
  },
];

const terms = text(
  '<ul><li>Each voucher has days of its own.</li><li>Beer is for guests of age.</li></ul>',
  '<ul><li>每张券都有各自的使用日期。</li><li>啤酒仅限成年人。</li></ul>',
  '<ul><li>每張券都有各自的使用日期。</li><li>啤酒僅限成年人。</li></ul>',
  '<ul><li>แต่ละใบมีวันใช้ของตัวเอง</li><li>เบียร์สำหรับผู้ใหญ่เท่านั้น</li></ul>',
  '<ul><li>Mỗi phiếu có ngày dùng riêng.</li><li>Bia chỉ dành cho người đủ tuổi.</li></ul>',
);

/** Those that sell memberships. */
const gateways = 'googlePay applePay glyPay mpay stripe rev_ewallet rev_fpx billplz fomoPay eNets'.split(' ');

interface OwnVoucher {
  no: number;
  voucher_id: number;
  title: Text;
  description: Text;
  tnc: Text;
  /**
   * How many of this kind the package came with, repeated on every voucher of the kind; it does
   * not go down with use.
   */
  total_qty: number;
  used: 0 | 1;
  startdate: number;
  enddate: number;
  type: Kind['type'];
}

interface OwnPackage {
  no: number;
  owner: Person;
  /** Of the package that it was. */
  sold: number;
  /**
   * Title, description, thumbnail and price are taken over at the time of purchase.
   */
  title: Text;
  description: Text;
  thumbnail: string;
  price: number;
  date: number;
  expiry: number;
  vouchers: OwnVoucher[];
}

/** Bundles of vouchers that are sold for money, and those that guests have bought. */
class MembershipPackages {
  private readonly world: World;
  /**
   * Remaining stock by place in `designs`; `add` counts it down, the designs themselves stay as
   * they are.
   */
  private readonly left = designs.map(({ capacity }) => capacity);
  private readonly owned: OwnPackage[] = [];
  private count = 0;

  constructor(world: World) {
    this.world = world;
    // Both guests get package 1, bought ten days ago. Its first voucher is marked as used and its
    // third as ended yesterday, so a used, an expired and some open vouchers are there to be seen.
    // This runs after `world` is set, because `add` needs it for the pictures.
    for (const uid of ['my-05', 'cn-05']) {
      const person = world.people.whoever(uid);
      if (!person) continue;
      const [first, , late] = this.add(person, 1, Date.now() - 10 * aDay).vouchers;
      first.used = 1;
      late.enddate = Date.now() - aDay;
    }
  }

  /** What a guest can buy; what they hold already is not sold to them again. */
  onSale(person: Person) {
    const { country } = person;
    const rate = gemPrice(country);
    const available_gateway = switchedOn(gatewaysIn(country).filter((key) => gateways.includes(key)));
    // The price is rounded to whole units before it is multiplied by 100, so it has no odd
    // hundredths: a worth of 900 at a rate of 0.11 gives 99, and so 9900. A fourth design would
    // need a fourth picture name here.
    return designs.map(({ title, description, worth, content }, place) => ({
      no: place + 1,
      title,
      description,
      tnc: terms,
      available_gateway,
      thumbnail: this.world.picture('wide', ['Lantern River', 'Neon Arcade', 'Velvet Curtain'][place]),
      price: Math.round(worth * rate) * 100,
      capacity: this.left[place],
      buyagain: this.of(person).some(({ sold }) => sold === place + 1) ? 0 : 1,
      vouchers: Object.entries(content).map(([id, total_qty]) => {
        // Object keys are strings, so the id is turned back into a number before the search. The
        // `!` relies on `content` naming known kinds.
        const kind = kinds.find((one) => one.id === Number(id))!;
        return { title: kind.title, description: kind.description, total_qty };
      }),
    }));
  }

  /** The last one bought comes first. */
  of(person: Person): OwnPackage[] {
    // Owners are compared as objects, not by uid, so callers must pass the same `Person` that
    // bought.
    return this.owned.filter(({ owner }) => owner === person);
  }

  /** Undefined for what is sold out or held already. */
  sale(person: Person, no: unknown, backend: Backend): Sale | undefined {
    // Compared as text, so 2 and "2" find the same offer.
    const offer = this.onSale(person).find((one) => String(one.no) === String(no));
    if (!offer || !offer.capacity || !offer.buyagain) return undefined;
    // Nothing is recorded or taken from the stock until `deliver` is called.
    const deliver = () => this.announce(this.add(person, offer.no), backend);
    return { goods: offer.title['English'], amount: offer.price, deliver };
  }

  /** Undefined for a voucher that nobody can use now. */
  use(person: Person, no: unknown): OwnVoucher | undefined {
    const now = Date.now();
    const voucher = this.of(person)
      .flatMap(({ vouchers }) => vouchers)
      .find((one) => String(one.no) === String(no));
    // The start counts as inside the period and the end as outside. The expiry of the package
    // plays no part here.
    if (!voucher || voucher.used || voucher.startdate > now || voucher.enddate <= now) return undefined;
    voucher.used = 1;
    return voucher;
  }

  /** Of every kind, one voucher begins in each week. */
  private add(owner: Person, sold: number, date = Date.now()): OwnPackage {
    // `sold` starts at 1. Going through `onSale` gives the copy the price that holds in the
    // owner's country now; stock and earlier purchases are not checked here, that is up to `sale`.
    const { title, description, thumbnail, price } = this.onSale(owner)[sold - 1];
    const vouchers = Object.entries(designs[sold - 1].content).flatMap(([id, total_qty]) => {
      // The kind's `id` becomes `voucher_id`, since `no` identifies the single voucher; the rest
      // brings title, description and type.
      const { id: voucher_id, ...kind } = kinds.find((one) => one.id === Number(id))!;
      return Array.from({ length: total_qty }, (_, week): OwnVoucher => {
        // Vouchers of a kind start in groups of three: with twelve, indexes 0 to 2 begin at
        // `date`, 3 to 5 seven days later and 9 to 11 after 21 days. Each then runs for 14 days.
        const startdate = date + Math.floor(week / 3) * 7 * aDay;
        const period = { startdate, enddate: startdate + 14 * aDay, used: 0 as const };
        // One count runs through all packages, so `use` can find a voucher by its number without
        // knowing the package.
        return { no: ++this.count, voucher_id, ...kind, tnc: terms, total_qty, ...period };
      });
    });
    const record = { title, description, thumbnail, price, date, expiry: date + 30 * aDay, vouchers };
    // The number is taken before the package joins `owned`: the first is 9000, the next 9001. It
    // stays unique because packages are never removed.
    const own = { no: 9000 + this.owned.length, owner, sold, ...record };
    this.owned.unshift(own);
    this.left[sold - 1]--;
    return own;
  }

  /** Once: the page of the package opens with it. */
  private announce({ no, owner }: OwnPackage, { push, world }: Backend): void {
    // Guests of the China edition get a pushed frame; for others a record goes into the tree,
    // marked as not yet seen.
    if (owner.edition === 'china') {
      push.frame(owner.uid, 'inappnotification', { type: 'membershipsubscribe', data: { no } });
      return;
    }
    const notice = { seen: false, invoiceid: String(no), country: owner.country, no };
    world.tree.set(`users/${owner.uid}/membershipackageinvoice/${no}`, notice);
  }
}

export const membershipPackages = (world: World) => new MembershipPackages(world);
