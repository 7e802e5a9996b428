import type { Tree } from '../../database/tree.ts';

interface Settings {
  startTrigger: number;
  pauseTrigger: number;
  restartTrigger: number;
  forwardTrigger: number;
  rewindTrigger: number;
  forward_rewind_second: number;
}

/** An outlet's player. It obeys a record in the database that phones write into. */
export class Player {
  /** How far the song is, in milliseconds. */
  position = 0;
  private readonly tree: Tree;
  private readonly path: string;
  private known: Settings;

  constructor(tree: Tree, path: string) {
    this.tree = tree;
    this.path = path;
    tree.set(path, {
      currentPitch: 0,
      tracks: [1, 2],
      currentTrack: 1,
      volume_player: 178,
      volume_up_down_value: 5,
      forward_rewind_second: 5,
      startTrigger: 1,
      pauseTrigger: 0,
      restartTrigger: 0,
      forwardTrigger: 0,
      rewindTrigger: 0,
    });
    this.known = this.settings();
  }

  /** The next song lies ready in its own pitch. */
  load(): void {
    this.position = 0;
    this.tree.update(this.path, { currentPitch: 0, pauseTrigger: Date.now() });
  }

  start(): void {
    this.tree.set(`${this.path}/startTrigger`, Math.max(Date.now(), this.settings().pauseTrigger + 1));
  }

  /** Lets time pass, and does what the phones have asked for since the last time. False while paused. */
  play(milliseconds: number): boolean {
    const now = this.settings();
    const asked = (trigger: keyof Settings) => now[trigger] !== this.known[trigger];
    const step = now.forward_rewind_second * 1000;
    if (asked('restartTrigger')) this.position = 0;
    if (asked('forwardTrigger')) this.position += step;
    if (asked('rewindTrigger')) this.position = Math.max(0, this.position - step);
    this.known = now;
    const isPlaying = Math.max(now.startTrigger, now.restartTrigger) > now.pauseTrigger;
    if (isPlaying) this.position += milliseconds;
    return isPlaying;
  }

  private settings(): Settings {
    return this.tree.get(this.path) as unknown as Settings;
  }
}
