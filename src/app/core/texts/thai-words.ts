/**
 * Thai has no spaces between words: a browser ends its lines by a dictionary of its own. That one lacks words from abroad,
 * and takes apart some of ours. A hyphen stands where it would, and should not.
 */
const words = [
  ...['กิ-ลด์', 'คิว-อาร์', 'ซู-เปอร์', 'เช็ก-อิน', 'เซล-ฟี่', 'แชท', 'แท็บ', 'แพ็ก-เกจ', 'มิว-สิก', 'สติก-เกอร์'],
  ...['แอม-บาส-เด-อร์', 'โอ-เค', 'ไอ-ดอล', 'ไอ-เทม', 'บีต-บ็อก-ซ์', 'อาว-ร์'],
  ...['ของ-ขวัญ', 'ได้-รับ', 'นัก-ร้อง', 'บัตร-กำนัล', 'เพิ่ม-เติม', 'ราย-ละเอียด', 'เตรียม', 'โปรด', 'หนึ่ง'],
];

const whole = new Map(words.map((word) => [word.replaceAll('-', ''), word.replaceAll('-', '\u2060')]));
const anyWord = new RegExp([...whole.keys()].join('|'), 'g');
const isThai = (letter = '') => /[ก-๛]/.test(letter);

/** Marks that nobody sees let a line end beside such a word, and not inside. */
export function wholeWords(text: string): string {
  return text.replace(anyWord, (word, place: number) => {
    const [before, after] = [text[place - 1], text[place + word.length]].map((letter) =>
      isThai(letter) ? '\u200b' : '',
    );
    return before + whole.get(word)! + after;
  });
}
