/*
 * Builds the advertisement for the duet evening. The edition picks a heading and an article from
 * `texts`; the heading is also handed to `picture` for poster and banner, so both follow the
 * language.
 */
import type { Picture } from '../../files/pictures.ts';

/**
 * Points go into the markup as they are, which is what lets the bold prize work; a literal angle
 * bracket or ampersand would have to be written as an entity.
 */
const article = (heading: string, ...points: string[]) =>
  `<h2>${heading}</h2>${points.map((point) => `<p>${point}</p>`).join('')}`;

const texts = {
  international: {
    heading: 'Duet Night',
    article: article(
      'Duet Night, every Thursday',
      'Bring a friend, or find one on the spot: whoever books a duet on Thursday sings the second one for nothing.',
      'The room votes for the pair of the night, who take home <b>200 K GEM</b> each.',
      'From 20:00 at all outlets. Come early, the queue is long.',
    ),
  },
  china: {
    heading: '合唱之夜',
    article: article(
      '每周四，合唱之夜',
      '带上朋友，或者现场找个搭档：周四点一首合唱，第二首免费。',
      '全场投票选出当晚最佳搭档，每人可得 <b>200 K GEM</b>。',
      '20:00 起，所有门店同时开始。早点来，排队的人很多。',
    ),
  },
};

/** One that opens at the start and leads to its article. */
export function duetNight(edition: keyof typeof texts, picture: Picture) {
  const { heading, article: innerhtml } = texts[edition];
  // The id stands again inside `path`, so the two must change together.
  return {
    id: 'duet-night',
    status: edition === 'china' ? 1 : true,
    url: picture('poster', heading),
    url_hor: picture('banner', heading),
    button: picture('glow', 'button'),
    path: 'news-inner-html?id=duet-night',
    innerhtml,
  };
}
