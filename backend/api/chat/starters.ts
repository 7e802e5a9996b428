/** Opening lines for who does not know how to begin, by the names that the app has for its languages. */
const languages = ['English', 'Chinese', 'Traditional', 'Cantonese', 'Japanese', 'Thailand', 'Vietnamese'];

/**
 * Each row is one line in seven languages, in exactly the order of `languages`. They are matched
 * by position alone: a text left out in the middle would put the later ones under the wrong
 * language, and one missing at the end would give undefined. Where two languages write a line
 * alike, it is therefore repeated.
 */
const short = [
  ['Hi there!', '你好呀！', '你好呀！', '你好呀！', 'こんばんは！', 'สวัสดี!', 'Chào bạn!'],
  ['Great song!', '唱得真好！', '唱得真好！', '唱得好正！', 'いい歌！', 'เพลงเพราะมาก!', 'Hát hay quá!'],
  [
    'Sing together?',
    '一起唱吗？',
    '一起唱嗎？',
    '一齊唱？',
    '一緒に歌う？',
    'ร้องด้วยกันไหม?',
    'Hát chung nhé?',
  ],
  ['Cheers! 🍻', '干杯！🍻', '乾杯！🍻', '飲杯！🍻', '乾杯！🍻', 'ชนแก้ว! 🍻', 'Cạn ly! 🍻'],
];

/**
 * The same seven columns as in `short`; these are full questions and remarks to start a talk with.
 */
const long = [
  [
    'Which song do you always sing when you are happy?',
    '开心的时候你最爱唱哪首歌？',
    '開心的時候你最愛唱哪首歌？',
    '開心嗰陣你最鍾意唱邊首歌？',
    'うれしいとき、いつも歌う曲は？',
    'เวลามีความสุขคุณชอบร้องเพลงอะไร?',
    'Khi vui bạn hay hát bài nào?',
  ],
  [
    'If we sang a duet tonight, which one should it be?',
    '今晚要是合唱，你想唱哪首？',
    '今晚要是合唱，你想唱哪首？',
    '今晚如果合唱，你想唱邊首？',
    '今夜デュエットするなら、どの曲がいい？',
    'ถ้าคืนนี้เราร้องคู่กัน อยากร้องเพลงไหน?',
    'Nếu tối nay song ca, bạn chọn bài nào?',
  ],
  [
    'What was the first song you ever sang on a stage?',
    '你第一次上台唱的是什么歌？',
    '你第一次上台唱的是什麼歌？',
    '你第一次上台唱咩歌？',
    '初めてステージで歌った曲は？',
    'เพลงแรกที่คุณร้องบนเวทีคือเพลงอะไร?',
    'Bài đầu tiên bạn hát trên sân khấu là gì?',
  ],
  [
    'I loved your last song. How long have you been singing?',
    '你刚才那首真好听，唱歌多久了？',
    '你剛才那首真好聽，唱歌多久了？',
    '你頭先嗰首好好聽，唱咗幾耐歌？',
    'さっきの曲、すてきでした。歌は長いんですか？',
    'เพลงเมื่อกี้เพราะมาก ร้องเพลงมานานหรือยัง?',
    'Bài vừa rồi hay quá. Bạn hát lâu chưa?',
  ],
  [
    'Tea, beer or a microphone: what do you need first?',
    '茶、啤酒还是麦克风，你先要哪个？',
    '茶、啤酒還是麥克風，你先要哪個？',
    '茶、啤酒定係咪，你要邊樣先？',
    'お茶、ビール、マイク。まず必要なのは？',
    'ชา เบียร์ หรือไมค์ คุณต้องการอะไรก่อน?',
    'Trà, bia hay micro: bạn cần gì trước?',
  ],
];

/**
 * Turns each row into an object by language: the second short row becomes `English: 'Great
 * song!'`, `Chinese: '唱得真好！'` and so on.
 */
const byLanguage = (lines: string[][]) =>
  lines.map((line) => Object.fromEntries(languages.map((language, index) => [language, line[index]])));
/**
 * Numbers the lines from 1, so the first is `line1`, not `line0`. The key comes from the place in
 * the list: a line put in at the front moves all the others one key further.
 */
const byKey = <T>(lines: T[]) => Object.fromEntries(lines.map((line, index) => [`line${index + 1}`, line]));

/**
 * Gives `line1` to `line4` under `s_message` and `line1` to `line5` under `l_message`. These two
 * names also keep the lines apart from the openers, which lie beside them in the same object and
 * use the same `line` keys.
 */
export const starters = { s_message: byKey(byLanguage(short)), l_message: byKey(byLanguage(long)) };

/**
 * Takes pairs, English first and Chinese second, and names them `en` and `ch` instead of using the
 * names in `languages`. Ten pairs give `line1` to `line10`.
 */
const inTwoLanguages = (lines: string[][]) => byKey(lines.map(([en, ch]) => ({ en, ch })));

/** For a singer, from who has supported the song. */
export const openers = inTwoLanguages([
  ['Your song made my evening. What are you singing next?', '你的歌让我今晚很开心，下一首唱什么？'],
  ['That last chorus! How do you reach that note?', '最后那段副歌太绝了！那个音是怎么唱上去的？'],
  ['I could listen to you all night.', '我可以听你唱一整晚。'],
  ['How long have you been singing?', '你唱歌多久了？'],
  ['Will you sing it again for me one day?', '哪天能再为我唱一次吗？'],
  ['Is that song a special one for you?', '这首歌对你有特别的意义吗？'],
  ['My whole table sang along with you.', '我们整桌都跟着你唱了。'],
  ['Shall we sing a duet next time?', '下次一起合唱吗？'],
  ['Who is your favourite singer?', '你最喜欢哪位歌手？'],
  ['When are you on stage again?', '你下次什么时候上台？'],
]);

/** For somebody who has given a gift. */
export const hints = inTwoLanguages([
  ['Your voice made my evening. What are you singing next?', '你的歌声让我今晚很开心，下一首唱什么？'],
  ['Thank you for the gift! Are you here often?', '谢谢你的礼物！你常来吗？'],
  ['I’d love to sing a duet with you one day.', '希望有一天能和你合唱。'],
  ['Which table are you at? I’ll come and say hello.', '你在哪一桌？我过去打个招呼。'],
  ['You have great taste in songs.', '你选歌的品味真好。'],
  ['Can you recommend a song for my voice?', '能推荐一首适合我的歌吗？'],
  ['Was that your favourite song?', '那是你最喜欢的歌吗？'],
  ['I’m new here. What should I know?', '我是新来的，有什么要注意的吗？'],
  ['Let’s celebrate that score together!', '为这个分数一起庆祝吧！'],
  ['See you at the outlet this weekend?', '周末店里见？'],
]);
