/** The gift leaves its tile and lands on whoever gets it. Resolves when it has landed. */
export async function flyGift(picture: string, from: Element, to: Element): Promise<void> {
  // Checked before measuring, since a detached element has an all-zero box and the flight would
  // start or end in the corner.
  const isSeen = from.isConnected && to.isConnected;
  if (!picture || !isSeen || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
  const start = from.getBoundingClientRect();
  const end = to.getBoundingClientRect();
  const width = Math.min(start.width, 150);
  // Centred on the tile: one 200px wide at 10 gives a width of 150 and a left edge of 35.
  const x = start.x + (start.width - width) / 2;
  const y = start.y + start.height / 2 - width * 0.35;
  const gift = new Image();
  gift.src = picture;
  gift.alt = '';
  gift.style.cssText = `position:fixed;z-index:60000;left:${x}px;top:${y}px;width:${width}px;pointer-events:none`;
  document.body.append(gift);

  // Distances from the starting spot, as translate counts from there.
  const over = { x: end.x + end.width / 2 - x - width / 2, y: end.y + end.height / 2 - y - width * 0.35 };
  // Up is negative, so the peak lies 70px above the higher end: -200 gives -270, 120 gives -70.
  const rise = Math.min(0, over.y) - 70;
  const flight = gift.animate(
    [
      { transform: 'scale(0.8)', opacity: 0, easing: 'cubic-bezier(0.2, 0, 0, 1)' },
      {
        transform: `translate(${over.x * 0.35}px, ${rise}px) scale(1.25) rotate(-8deg)`,
        opacity: 1,
        offset: 0.45,
        easing: 'cubic-bezier(0.6, 0, 0.8, 0.4)',
      },
      { transform: `translate(${over.x}px, ${over.y}px) scale(0.25)`, opacity: 0.9 },
    ],
    { duration: 950 },
  );
  const land = () => {
    gift.remove();
    to.animate([{ scale: 1 }, { scale: 1.22 }, { scale: 1 }], { duration: 380, easing: 'ease-out' });
  };
  // Landing also follows a cancelled animation, so the picture is removed and the promise still
  // resolves.
  await flight.finished.then(land, land);
}
