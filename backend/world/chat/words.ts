/*
 * Holds ready-made chat lines in English and Chinese, and picks the set that suits a person's
 * country. Both sets have the same shape, so a caller can use the result without knowing its
 * language. The lists are shared constants: `phrasesOf` hands out the set itself, not a copy, so
 * callers must not change it.
 */
import type { Person } from '../people/people.ts';

interface Words {
  /** Small talk between two who know each other, in turns. */
  talk: string[];
  /** What they answer to a message. */
  replies: string[];
  /** What the shy ones answer. */
  brief: string[];
  /** What is said where everybody reads it. */
  aloud: string[];
}

/**
 * The lines of `talk` alternate between two speakers, the first taking the even indexes and the
 * second the odd ones. Adding or removing a single line in the middle would put the later ones in
 * the wrong mouth.
 */
const english: Words = {
  talk: [
    'Are you coming tonight?',
    'Wouldn’t miss it. Around nine?',
    'Perfect. I’ll save you a seat near the stage.',
    'Which song are you opening with?',
    'Something slow. My voice needs a warm-up.',
    'You said that last week and then sang rock for an hour.',
    'Guilty as charged 😄',
    'The duet was so good. People still talk about it.',
    'That was all you. I just tried to keep up.',
    'Shall we try the other one next time? The one about the last train.',
    'Only if you take the high part.',
    'Deal.',
  ],
  replies: [
    'Haha, yes! Let’s do that.',
    'Give me a second, I’m about to sing 🎤',
    'Sounds good to me.',
    'I was just thinking the same.',
    'Are you at the outlet already?',
    'Only if you sing first!',
    'That made my evening. Thank you!',
    'Tell me when you’re here.',
  ],
  brief: ['Maybe another time.', 'Not tonight, sorry.'],
  aloud: [
    'Good evening, everyone!',
    'What a voice on stage right now 👏',
    'Who’s up for a duet later?',
    'First time here. Hello!',
    'The queue moves fast tonight.',
    'That chorus gave me goosebumps.',
    'Happy birthday to table 4! 🎂',
    'More old songs, please.',
    'Whoever sang last: encore!',
    'Anyone else singing till closing time?',
  ],
};

/**
 * Runs parallel to the English set, line for line, with equally long lists.
 */
const chinese: Words = {
  talk: [
    '今晚来吗？',
    '当然，九点左右到。',
    '好，我帮你留舞台旁边的位子。',
    '第一首唱什么？',
    '先来首慢歌，开开嗓。',
    '上周你也这么说，结果唱了一小时摇滚。',
    '被你发现了 😄',
    '上次的合唱太棒了，大家还在聊。',
    '都是你唱得好，我只是跟着。',
    '下次试试另一首？末班车那首。',
    '高音你来唱我就答应。',
    '一言为定。',
  ],
  replies: [
    '哈哈，好呀！',
    '等我一下，马上轮到我唱了 🎤',
    '听起来不错。',
    '我也正这么想呢。',
    '你已经到店里了吗？',
    '你先唱我就唱！',
    '谢谢你，今晚好开心。',
    '到了告诉我一声。',
  ],
  brief: ['下次吧。', '今晚不行，抱歉。'],
  aloud: [
    '大家晚上好！',
    '台上这声音太好听了 👏',
    '待会儿有人一起合唱吗？',
    '第一次来，请多关照！',
    '今晚排队好快。',
    '副歌听得我起鸡皮疙瘩。',
    '祝 4 号桌生日快乐！🎂',
    '多来点老歌吧。',
    '刚才那位，再来一首！',
    '有人唱到打烊吗？',
  ],
};

/**
 * Goes by country, not by edition; any value other than exactly `china` gets English.
 */
export const phrasesOf = ({ country }: Pick<Person, 'country'>): Words =>
  country === 'china' ? chinese : english;
