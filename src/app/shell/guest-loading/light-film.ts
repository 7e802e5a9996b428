import type { AnimationItem } from 'lottie-web';

/** The frame in which the microphone stands in full light. */
const still = 36;

/** Two short films in one place: a microphone takes the light of a stage, until the light is to open. */
export class LightFilm {
  private readonly moves = !matchMedia('(prefers-reduced-motion: reduce)').matches;
  private readonly loaded: Promise<unknown>;
  private taking?: AnimationItem;
  private opening?: AnimationItem;
  private isOver = false;

  constructor(stage: HTMLElement) {
    this.loaded = this.load(stage).catch(() => console.warn('The animation player did not load.'));
  }

  /** Resolves when the light is open; at once where nothing moves, or nothing has loaded. */
  async open(): Promise<void> {
    await this.loaded;
    const { taking, opening } = this;
    if (!this.moves || !opening?.isLoaded) return;
    taking?.hide();
    opening.show();
    await new Promise<void>((resolve) => {
      opening.addEventListener('complete', () => resolve());
      opening.play();
    });
  }

  end(): void {
    this.isOver = true;
    this.taking?.destroy();
    this.opening?.destroy();
  }

  private async load(container: HTMLElement): Promise<void> {
    const { default: player } = await import('lottie-web/build/player/lottie_light');
    if (this.isOver) return;
    const film = (name: string, loop: boolean) =>
      player.loadAnimation({
        container,
        renderer: 'svg',
        path: `assets/login/lottie/${name}.json`,
        loop,
        autoplay: loop && this.moves,
      });
    const taking = (this.taking = film('guest_loading_p1', true));
    if (!this.moves) taking.addEventListener('DOMLoaded', () => taking.goToAndStop(still, true));
    this.opening = film('guest_loading_p2', false);
    this.opening.hide();
  }
}
