/** A heading, and its points. */
type Section = [heading: string, ...points: string[]];

/**
 * What has to be written for each language. Four parts are sections, whose first string is the
 * heading and whose other strings are the points; `paper` splits them in that way, so a section
 * that starts with a point would show it as its heading.
 */
interface Papers {
  house: Section;
  privacy: Section;
  refund: Section;
  leaving: Section;
  /**
   * Points without a heading: `programmeTerms` turns the whole array into one list, so a heading
   * put in front would appear as its first point.
   */
  programme: string[];
}

/**
 * Ready markup, set into the texts below while the module loads, so it has to be declared before
 * `papers`. The address stands in it twice, once in the link and once as the visible text, and
 * both have to change together.
 */
const support = '<a href="mailto:support@karvio.example">support@karvio.example</a>';

/**
 * The keys do double duty: `spoken` refers to them, and `programmeTerms` hands them out as its own
 * keys, so renaming one changes what is looked up from outside. They include the values that the
 * country table uses as `default_language`, such as 'Thailand' for the Thai texts; 'Cantonese' is
 * the exception and is added further down, for the programme alone. `satisfies` makes the type
 * checker ask for all five parts in every language and still keeps the exact keys, which an
 * ordinary annotation with Record would widen to any string.
 */
const papers = {
  English: {
    house: [
      'House rules',
      'Check in at your outlet before you queue a song.',
      'Songs are sung in the order of the queue. If you miss your call three times, your song moves to the end.',
      'Be kind, on stage and in the chat. Our staff may silence whoever is not.',
      'Leave the microphone and the room as you would like to find them.',
    ],
    privacy: [
      'Privacy',
      'We keep your name, picture and phone number, so that staff and singers know who is next.',
      'Your position only serves to find the outlet you are at. <strong>It is not stored.</strong>',
      'Recordings of your songs are yours. Delete them whenever you like.',
      `Questions? Write to ${support}.`,
    ],
    refund: [
      'Payments and refunds',
      'K GEM are paid in advance and can be spent in every outlet of your country.',
      'K GEM that you have not used are refunded within 14 days, to the card they were paid with.',
      'If a song cannot be played, its K GEM come back at once.',
      'Bonus K GEM and gifts you have sent are not refunded.',
    ],
    leaving: [
      'Closing your account',
      `Write to ${support} from the address of your account.`,
      'We refund the K GEM you have not used, and delete your account within 30 days.',
      'Your messages and recordings go with it. Invoices stay for as long as the law asks.',
    ],
    programme: [
      'You earn K POINT for every gift that guests send while you sing.',
      'Points are paid out once a month, from 1,000 points.',
      'You are 18 or older and sing yourself. A playback does not count.',
      'We announce changes of the programme 30 days ahead.',
    ],
  },
  Chinese: {
    house: [
      '店内守则',
      '点歌前，请先在所在门店签到。',
      '按排队顺序演唱。叫号三次未到，歌曲会排到队尾。',
      '台上台下、聊天室里，都请友善待人。若有不当言行，店员可将其禁言。',
      '请爱护麦克风，离开时保持包厢整洁。',
    ],
    privacy: [
      '隐私',
      '我们会保存你的昵称、头像和手机号，方便店员和歌友知道下一位是谁。',
      '位置信息只用来查找你所在的门店，<strong>不会保存。</strong>',
      '你的演唱录音归你所有，可随时删除。',
      `有疑问？请发邮件至 ${support}。`,
    ],
    refund: [
      '付款与退款',
      'K GEM 为预付，可在本国所有门店使用。',
      '未使用的 K GEM 可在 14 天内原路退回。',
      '歌曲无法播放时，所付 K GEM 会立即退还。',
      '赠送的 K GEM 和已送出的礼物不予退款。',
    ],
    leaving: [
      '注销账号',
      `请用注册邮箱发邮件至 ${support}。`,
      '我们会退还未使用的 K GEM，并在 30 天内删除你的账号。',
      '聊天记录和录音会一并删除；发票按法律规定的期限保留。',
    ],
    programme: [
      '演唱时收到的每份礼物，都会为你带来 K POINT。',
      '积分满 1,000 后，每月结算一次。',
      '须年满 18 岁并由本人真唱，播放原声不计。',
      '计划如有变动，我们会提前 30 天通知。',
    ],
  },
  Traditional: {
    house: [
      '店內守則',
      '點歌前，請先在所在分店簽到。',
      '按排隊次序演唱。叫號三次未到，歌曲會排到隊尾。',
      '台上台下、聊天室裏，都請友善待人。如有不當言行，店員可將其禁言。',
      '請愛護麥克風，離開時保持房間整潔。',
    ],
    privacy: [
      '私隱',
      '我們會保存你的暱稱、頭像和手機號碼，方便店員和歌友知道下一位是誰。',
      '位置資料只用來尋找你所在的分店，<strong>不會保存。</strong>',
      '你的演唱錄音歸你所有，可隨時刪除。',
      `有疑問？請電郵至 ${support}。`,
    ],
    refund: [
      '付款與退款',
      'K GEM 為預付，可在本地所有分店使用。',
      '未使用的 K GEM 可於 14 天內退回原付款卡。',
      '歌曲無法播放時，所付 K GEM 會即時退還。',
      '贈送的 K GEM 和已送出的禮物不設退款。',
    ],
    leaving: [
      '刪除帳戶',
      `請用登記電郵地址發電郵至 ${support}。`,
      '我們會退還未使用的 K GEM，並於 30 天內刪除你的帳戶。',
      '聊天記錄和錄音會一併刪除；發票按法律規定的期限保留。',
    ],
    programme: [
      '演唱時收到的每份禮物，都會為你帶來 K POINT。',
      '積分滿 1,000 後，每月結算一次。',
      '須年滿 18 歲並由本人真唱，播放原聲不計。',
      '計劃如有變動，我們會提前 30 天通知。',
    ],
  },
  Japanese: {
    house: [
      'ご利用ルール',
      '曲を予約する前に、お店でチェックインしてください。',
      '歌う順番は予約順です。3回呼ばれてもいらっしゃらない場合、曲は最後に回ります。',
      'ステージでもチャットでも、思いやりを忘れずに。守れない方の発言はスタッフが止めることがあります。',
      'マイクもお部屋も、次の人が気持ちよく使えるように。',
    ],
    privacy: [
      'プライバシー',
      '次に歌う方がわかるように、お名前、写真、電話番号をお預かりします。',
      '位置情報は、いまいるお店を探すためだけに使います。<strong>保存はしません。</strong>',
      '歌の録音はあなたのものです。いつでも削除できます。',
      `ご質問は ${support} まで。`,
    ],
    refund: [
      'お支払いと返金',
      'K GEM は前払いで、国内のすべてのお店で使えます。',
      '未使用の K GEM は、14日以内ならお支払いのカードに返金します。',
      '曲を再生できなかったときは、その K GEM をすぐにお戻しします。',
      'ボーナスの K GEM と、贈ったギフトは返金できません。',
    ],
    leaving: [
      'アカウントの削除',
      `ご登録のメールアドレスから ${support} までご連絡ください。`,
      '未使用の K GEM を返金し、30日以内にアカウントを削除します。',
      'メッセージと録音も削除されます。請求書は法律で定められた期間、保管します。',
    ],
    programme: [
      '歌っている間に届いたギフトごとに、K POINT がもらえます。',
      '1,000ポイントから、月に一度お支払いします。',
      '18歳以上で、ご本人が歌うことが条件です。音源の再生は対象外です。',
      '変更がある場合は、30日前にお知らせします。',
    ],
  },
  Thailand: {
    house: [
      'กติกาของร้าน',
      'เช็กอินที่สาขาก่อนจองเพลง',
      'ร้องตามลำดับคิว ถ้าเรียกครบสามครั้งแล้วไม่มา เพลงจะย้ายไปท้ายคิว',
      'สุภาพต่อกันทั้งบนเวทีและในแชต พนักงานมีสิทธิ์ปิดเสียงผู้ที่ไม่ให้เกียรติคนอื่น',
      'ดูแลไมค์และห้องให้เรียบร้อยเหมือนที่คุณอยากเจอ',
    ],
    privacy: [
      'ความเป็นส่วนตัว',
      'เราเก็บชื่อ รูป และเบอร์โทรของคุณ เพื่อให้พนักงานและนักร้องรู้ว่าใครเป็นคนต่อไป',
      'ตำแหน่งของคุณใช้หาสาขาที่คุณอยู่เท่านั้น <strong>เราไม่เก็บไว้</strong>',
      'เสียงร้องที่บันทึกไว้เป็นของคุณ ลบได้ทุกเมื่อ',
      `มีคำถาม เขียนถึง ${support}`,
    ],
    refund: [
      'การชำระเงินและการคืนเงิน',
      'K GEM เป็นการชำระล่วงหน้า ใช้ได้ทุกสาขาในประเทศของคุณ',
      'K GEM ที่ยังไม่ได้ใช้ ขอคืนเงินเข้าบัตรเดิมได้ภายใน 14 วัน',
      'ถ้าเล่นเพลงไม่ได้ คุณจะได้ K GEM คืนทันที',
      'K GEM โบนัสและของขวัญที่ส่งไปแล้วขอคืนเงินไม่ได้',
    ],
    leaving: [
      'การปิดบัญชี',
      `เขียนถึง ${support} จากอีเมลที่ใช้สมัคร`,
      'เราจะคืนเงิน K GEM ที่ยังไม่ได้ใช้ และลบบัญชีของคุณภายใน 30 วัน',
      'ข้อความและเสียงที่บันทึกไว้จะถูกลบด้วย ส่วนใบแจ้งหนี้จะเก็บไว้ตามที่กฎหมายกำหนด',
    ],
    programme: [
      'รับ K POINT จากของขวัญทุกชิ้นที่ส่งมาขณะคุณร้องเพลง',
      'จ่ายคะแนนเดือนละครั้ง เมื่อครบ 1,000 คะแนน',
      'ต้องอายุ 18 ปีขึ้นไปและร้องสดด้วยตัวเอง เปิดเสียงแทนไม่นับ',
      'หากโครงการมีการเปลี่ยนแปลง เราจะแจ้งล่วงหน้า 30 วัน',
    ],
  },
  Vietnamese: {
    house: [
      'Nội quy',
      'Hãy check-in tại chi nhánh trước khi đặt bài.',
      'Hát theo thứ tự hàng chờ. Gọi ba lần mà bạn chưa có mặt, bài sẽ chuyển xuống cuối.',
      'Hãy thân thiện trên sân khấu và trong phòng chat. Nhân viên có thể chặn người không tôn trọng người khác.',
      'Giữ micro và phòng hát sạch đẹp cho người đến sau.',
    ],
    privacy: [
      'Quyền riêng tư',
      'Chúng tôi lưu tên, ảnh và số điện thoại của bạn để nhân viên và ca sĩ biết ai hát tiếp theo.',
      'Vị trí chỉ dùng để tìm chi nhánh bạn đang ở, <strong>không được lưu lại.</strong>',
      'Bản ghi âm là của bạn. Bạn có thể xóa bất cứ lúc nào.',
      `Có câu hỏi? Hãy viết cho ${support}.`,
    ],
    refund: [
      'Thanh toán và hoàn tiền',
      'K GEM được trả trước và dùng được ở mọi chi nhánh trong nước.',
      'K GEM chưa dùng được hoàn về thẻ đã thanh toán trong vòng 14 ngày.',
      'Nếu bài hát không phát được, K GEM sẽ được trả lại ngay.',
      'K GEM thưởng và quà đã tặng không được hoàn tiền.',
    ],
    leaving: [
      'Đóng tài khoản',
      `Hãy viết cho ${support} từ email bạn đã đăng ký.`,
      'Chúng tôi hoàn lại K GEM chưa dùng và xóa tài khoản trong vòng 30 ngày.',
      'Tin nhắn và bản ghi âm cũng được xóa. Hóa đơn được giữ theo thời hạn luật định.',
    ],
    programme: [
      'Bạn nhận K POINT cho mỗi món quà khách tặng khi bạn đang hát.',
      'Điểm được trả mỗi tháng một lần, từ 1.000 điểm.',
      'Bạn phải từ 18 tuổi trở lên và tự hát. Phát bản thu sẵn không được tính.',
      'Mọi thay đổi của chương trình được báo trước 30 ngày.',
    ],
  },
} satisfies Record<string, Papers>;

/**
 * Just the languages with a full set of papers. 'Cantonese' is not among them, so the type checker
 * refuses it in `spoken`; Hong Kong reads 'Traditional' there.
 */
type Language = keyof typeof papers;

/**
 * The order is the order on the page: Hong Kong gets the Traditional text first and the English
 * one below it. The keys are those of the countries, in small letters without blanks. A country
 * that is missing here is no error, it gets English alone.
 */
const spoken: Record<string, Language[]> = {
  malaysia: ['English', 'Chinese'],
  singapore: ['English', 'Chinese'],
  hongkong: ['Traditional', 'English'],
  thailand: ['Thailand', 'English'],
  vietnam: ['Vietnamese', 'English'],
  japan: ['Japanese', 'English'],
  china: ['Chinese', 'English'],
};

/**
 * The points are not escaped, because some of them carry markup themselves: the support link, and
 * the strong words about the position. A text from elsewhere would need escaping before it comes
 * here. An empty array gives an empty list, not an empty string.
 */
const list = (points: string[]) => `<ul>${points.map((point) => `<li>${point}</li>`).join('')}</ul>`;

/** One text for all who live in a country, in each language that they speak. */
function paper(country: string, ...sections: ('house' | 'privacy' | 'refund' | 'leaving')[]): string {
  // Languages are the outer loop and sections the inner one, so a reader finds everything in one
  // language before the next begins. For 'japan' with 'refund' and 'leaving' that gives both
  // sections in Japanese, a dividing line, then both in English: four headings and one line. The
  // line stands only between languages, so a country that falls back to English has none. Within a
  // language the sections appear in the order in which the caller names them.
  return (spoken[country] ?? ['English'])
    .map((language) =>
      sections
        .map((name) => papers[language][name])
        .map(([heading, ...points]) => `<h2>${heading}</h2>${list(points)}`)
        .join(''),
    )
    .join('<hr>');
}

/**
 * The three functions here differ merely in the sections they ask for, and put their text together
 * anew on each call. An unknown country still gets a full text, in English.
 */
export const houseRules = (country: string) => paper(country, 'house', 'privacy');
export const refundTerms = (country: string) => paper(country, 'refund');
/**
 * Begins with the same refund section as `refundTerms`, so a change to that section in `papers`
 * shows in both places. The part about closing an account is reached through this function alone.
 */
export const refundAndDeletion = (country: string) => paper(country, 'refund', 'leaving');

/** The terms of singing for a share of the gifts, by language. */
export const programmeTerms: Record<string, string> = {
  ...Object.fromEntries(
    Object.entries(papers).map(([language, { programme }]) => [language, list(programme)]),
  ),
  Cantonese: list([
    '唱歌嗰陣收到嘅每份禮物，都會幫你賺到 K POINT。',
    '儲夠 1,000 分，每個月出一次數。',
    '要滿 18 歲，仲要真係自己唱；播原聲唔計。',
    '計劃有咩改動，我哋會提早 30 日通知你。',
  ]),
};
