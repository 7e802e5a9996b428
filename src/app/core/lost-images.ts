import { reconnected$ } from '../device/network';

/** The browser would draw a broken sign for an image that could not load: it is blank, and is tried again with the network. */
export function blankLostImages(): void {
  const mark = ({ type, target }: Event) => {
    if (target instanceof HTMLImageElement) target.classList.toggle('lost', type === 'error');
  };
  // Neither event rises to the document by itself.
  document.addEventListener('error', mark, { capture: true });
  document.addEventListener('load', mark, { capture: true });
  reconnected$.subscribe(() => {
    for (const image of document.querySelectorAll<HTMLImageElement>('img.lost')) {
      const { src } = image;
      image.src = src;
    }
  });
}
