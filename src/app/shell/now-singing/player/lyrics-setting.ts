export type Track = string | number;

/** What the outlet's player shows of itself in the realtime database, and where it takes its commands. */
export interface LyricsSetting {
  currentPitch?: number;
  tracks?: Track[];
  currentTrack?: Track;
  /** 0 to 255. */
  volume_player?: number;
  /** A step of the volume buttons, on the scale from 0 to 100 that guests see. */
  volume_up_down_value?: number;
  /** When each command was last given. */
  startTrigger?: number;
  pauseTrigger?: number;
  restartTrigger?: number;
  forwardTrigger?: number;
  rewindTrigger?: number;
}

export type PlayState = 'play' | 'pause' | 'restart';

/** The last command tells; once it is known, only a new one does, since the times are those of different phones. */
export function playState(
  state: PlayState | undefined,
  before: LyricsSetting | null,
  now: LyricsSetting | null,
): PlayState | undefined {
  if (!now) return state;
  if (!before) return (now.startTrigger ?? 0) > (now.pauseTrigger ?? 0) ? 'play' : 'pause';
  if (now.pauseTrigger !== before.pauseTrigger) return 'pause';
  return now.startTrigger === before.startTrigger ? state : 'play';
}

export const pitchRange = { min: -2, max: 2 };
export const volumeRange = { min: 0, max: 100 };

export const within = (value: number, { min, max }: { min: number; max: number }) =>
  Math.min(max, Math.max(min, value));

/** From the player's scale to the guests'. */
export const shownVolume = (stored: number) => (stored / 255) * 100;
export const storedVolume = (shown: number) => Math.ceil((255 * Math.trunc(shown)) / 100);
