import type { Player } from 'svga';
import { loadFilm } from './svga-reader';

export interface PlayingEffect {
  lasts: number;
  /** Resolves when it has played to its end. */
  ended: Promise<void>;
  stop(): void;
}

/** Plays an animation, once or until it is stopped. One that has played before is still on the phone. */
export async function playEffect(
  address: string,
  canvas: HTMLCanvasElement,
  isWanted: () => boolean,
  isEndless = false,
): Promise<PlayingEffect | undefined> {
  const { DB, Player: SvgaPlayer } = await import('svga/dist/index.esm.min.js');
  const kept = new DB();
  let film = await kept.find(address).catch(() => undefined);
  if (!film) {
    film = await loadFilm(address);
    await kept.insert(address, film).catch(() => undefined);
  }
  if (!isWanted()) return undefined;
  const player: Player = new SvgaPlayer({
    container: canvas,
    loop: isEndless ? 0 : 1,
    endFrame: film.frames - 1,
    isCacheFrames: true,
    isUseIntersectionObserver: true,
  });
  await player.mount(film);
  const ended = new Promise<void>((resolve) => (player.onEnd = resolve));
  player.start();
  return { lasts: Math.round((film.frames / film.fps) * 1000), ended, stop: () => player.destroy() };
}
