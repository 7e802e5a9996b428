import { gradient, svg } from './svg.ts';

/** From which SVIP level on each holds. */
const benefits: [from: number, sign: string, english: string, chinese: string][] = [
  [1, 'M-9-14 9-2-2 2 8 16-10 4 1 0z', 'Express slots', '快速通行'],
  [1, 'M-5-14H5V4H-5zM-11 0a11 11 0 0 0 22 0M0 11v7', 'More songs in the queue', '可排更多歌曲'],
  [3, 'M-15-10H7V10H-15zM7-3l9-6V9L7 3z', 'Your film on the big screen', '大屏播放你的视频'],
  [4, 'M0-16 5-5 16-4 8 4l3 12L0 10l-11 6 3-12-8-8 11-1z', 'Every song for nothing', '唱歌全免费'],
];

/** What an SVIP level brings, with its number in the name; in Chinese where the name has such a word. */
export function benefit(name: string): string {
  const isChinese = /\p{Script=Han}/u.test(name);
  const level = Number(/\d+/.exec(name)?.[0] ?? 1);
  const rows = benefits.map(([from, sign, english, chinese], place) => {
    const [colour, ink] = level >= from ? ['#FFC94D', '#F7F4FF'] : ['#3B3157', '#6C6285'];
    return `<g transform="translate(64 ${112 + place * 52})"><circle r="20" fill="${colour}" opacity=".2"/>
      <path d="${sign}" transform="scale(.78)" fill="none" stroke="${colour}" stroke-width="3" stroke-linejoin="round" stroke-linecap="round"/>
      <text x="38" y="7" font-size="21" fill="${ink}">${isChinese ? chinese : english}</text></g>`;
  });
  return svg(
    520,
    310,
    `${gradient(['#3A2C17', '#15111F'])}<rect width="520" height="310" rx="28" fill="url(#g)"/>
    <text x="44" y="62" font-size="30" fill="#FFE7A0">SVIP ${level}</text>${rows.join('')}`,
  );
}
