/** How far something has fallen that bounces when it lands, from 0 to 1. */
function easeOutBounce(t: number): number {
  const bounces = [
    [1, 0, 0],
    [2, 1.5, 0.75],
    [2.5, 2.25, 0.9375],
    [Infinity, 2.625, 0.984375],
  ];
  const [, middle, height] = bounces.find(([end]) => t < end / 2.75)!;
  return 7.5625 * (t - middle / 2.75) ** 2 + height;
}

const frameMs = 1000 / 30;

/** What a prize shows, frame by frame, until it stands at its full sum. The first prize counts for a second, others for two. */
export function countUp(sum: number, prize: number): number[] {
  const frames = Math.round((Math.min(1000 * prize, 2000) - 200) / frameMs);
  return Array.from({ length: frames }, (_, index) =>
    index + 1 === frames ? sum : Math.floor(easeOutBounce((index + 1) / frames) * sum),
  );
}
