/*
 * Checks turns as plain values: `lookAtStage` makes a turn from the entry on stage, and `take`
 * moves it along by steps. The first group folds whole lists of steps over a called turn; the
 * others look at what the next entry, a reopened app or a late answer makes of a turn.
 */
import { Phase, TurnStep, Turn, lookAtStage, take } from './turn';

const fresh = { started: false, minimized: true };

describe('a turn on stage', () => {
  const roads: [road: string, steps: TurnStep[], Phase][] = [
    ['called, singing, given up', ['start', 'leave', 'end'], 'over'],
    ['given up without singing', ['leave', 'end'], 'over'],
    ['a give-up that the outlet did not take', ['leave', 'stay'], 'singing'],
    ['refused by the outlet', ['end'], 'over'],
    ['nothing brings back what is over', ['start', 'end', 'start', 'leave', 'stay'], 'over'],
  ];
  for (const [road, steps, phase] of roads) {
    it(road, () => {
      const called = lookAtStage(undefined, { key: '1', mine: true }, fresh);
      expect(called.phase).toBe('called');
      expect(steps.reduce((turn, step) => take(step, '1', turn), called).phase).toBe(phase);
    });
  }

  const singing: Turn = { phase: 'singing', key: '1', mine: true, minimized: true };

  // The memory says `started`, yet the next turn is only called: memory counts just where no turn
  // came before.
  it('begins anew with every entry, also of the same singer', () => {
    const next = lookAtStage(singing, { key: '2', mine: true }, { started: true, minimized: true });
    expect(next).toEqual({ phase: 'called', key: '2', mine: true, minimized: false });
    expect(lookAtStage(next, { key: '3', mine: false }, fresh).phase).toBe('waiting');
    expect(lookAtStage(singing, { key: '1', mine: true }, fresh)).toBe(singing);
  });

  it('goes on where it was when the app is opened again', () => {
    const memory = { started: true, minimized: true };
    expect(lookAtStage(undefined, { key: '1', mine: true }, memory)).toEqual(singing);
    expect(lookAtStage(undefined, { key: '1', mine: false }, memory).phase).toBe('waiting');
  });

  // `toBe` asks for the same object: a step with the key '1' finds '2' on stage and hands the turn
  // back untouched.
  it('is not touched by a late answer about the song before', () => {
    const next = lookAtStage(singing, { key: '2', mine: true }, fresh);
    expect(take('end', '1', next)).toBe(next);
  });
});
