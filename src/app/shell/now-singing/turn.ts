/** How far a turn on stage has come. */
export type Phase =
  /** The song is somebody else's, or there is none. */
  | 'waiting'
  /** It is the guest's, and waits for START. */
  | 'called'
  | 'singing'
  /** Giving up, until the outlet has answered. */
  | 'leaving'
  /** Given up, or refused; the entry may stay on stage for a moment. */
  | 'over';

/** What happens to a turn besides the next entry coming on stage. */
export type TurnStep = 'start' | 'leave' | 'stay' | 'end';

export interface Turn {
  phase: Phase;
  /** The entry on stage; none while the stage is empty. */
  key?: string;
  mine: boolean;
  minimized: boolean;
}

/** What the phone remembers of a turn when the app is opened again. */
interface Memory {
  started: boolean;
  minimized: boolean;
}

const roads: Record<Phase, Partial<Record<TurnStep, Phase>>> = {
  waiting: { leave: 'leaving' },
  called: { start: 'singing', leave: 'leaving', end: 'over' },
  singing: { leave: 'leaving', end: 'over' },
  leaving: { stay: 'singing', end: 'over' },
  over: {},
};

/** Every entry begins a turn of its own, also when the same singer follows; only the first may be remembered. */
export function lookAtStage(
  turn: Turn | undefined,
  { key, mine }: Pick<Turn, 'key' | 'mine'>,
  memory: Memory,
): Turn {
  if (turn?.key === key && turn?.mine === mine) return turn;
  if (turn || !mine) return { phase: mine ? 'called' : 'waiting', key, mine, minimized: false };
  return { phase: memory.started ? 'singing' : 'called', key, mine, minimized: memory.minimized };
}

/** A step names the entry it is about: an answer may come when the next one is on stage already. */
export function take(step: TurnStep, key: string, turn: Turn): Turn {
  const phase = key === turn.key ? roads[turn.phase][step] : undefined;
  if (!phase) return turn;
  // START opens the remote control.
  const staysSmall = step === 'leave' || step === 'stay';
  return { ...turn, phase, minimized: staysSmall && turn.minimized };
}
