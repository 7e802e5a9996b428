/*
 * Checks isComplete and enabledSteps against small hand-made steps. Each draft is emptyDraft with
 * a few values laid over it, so what a case does not name counts as missing.
 */
import { KycStep } from '../../core/records/settings';
import { KycDraft, emptyDraft, enabledSteps, isComplete } from './steps';

const id: KycStep = { id: 'id', status: 1 };
const on = { allow: 1 } as const;

describe('a step of the application', () => {
  // The certificate and the case of no kind hold the same selfie; only the edition turns the
  // answer from false to true.
  it.each<[string, 'international' | 'china', Partial<KycDraft>, boolean]>([
    ['an identity card without its back', 'international', { kind: 'nric', front: 'a', selfie: 'c' }, false],
    ['a whole identity card', 'international', { kind: 'nric', front: 'a', back: 'b', selfie: 'c' }, true],
    ['a passport with the selfie alone', 'international', { kind: 'passport', selfie: 'c' }, true],
    ['a certificate with a selfie alone', 'international', { kind: 'citizen_cert', selfie: 'c' }, false],
    ['a selfie alone, of no kind, in China', 'china', { selfie: 'c' }, true],
  ])('judges %s', (_, edition, draft, answer) => {
    expect(isComplete(id, { ...emptyDraft, ...draft }, edition)).toBe(answer);
  });

  it('asks only for what the country has switched on', () => {
    // The name is switched on and dob is switched off, so the empty dob must not hold the guest
    // back once the name is there.
    const personal: KycStep = { id: 'personal', status: 1, checkList: { name: on, dob: { allow: 0 } } };
    expect(isComplete(personal, emptyDraft, 'international')).toBe(false);
    expect(isComplete(personal, { ...emptyDraft, name: 'Mei' }, 'international')).toBe(true);
    // The new checkList replaces the old one whole, so the name is no longer asked for. The single
    // switch address needs one value in China and four elsewhere.
    const whole: KycStep = { ...personal, checkList: { address: on } };
    const draft = { ...emptyDraft, address: 'Jalan 1' };
    expect(isComplete(whole, draft, 'china')).toBe(true);
    expect(isComplete(whole, draft, 'international')).toBe(false);
    // With the postcode filled, only state and city are still empty, and the last argument excuses
    // both.
    const withCode = { ...draft, postcode: '1010' };
    expect(isComplete(whole, withCode, 'international', ['state', 'city'])).toBe(true);
  });

  it('is left out without a page of its own', () => {
    // The bank has no checkList, so it drops out internationally but stays in China, where the tin
    // is what drops out.
    const steps: KycStep[] = [id, { id: 'tin', status: 1, checkList: { id: on } }, { id: 'bank', status: 1 }];
    const ids = (edition: 'international' | 'china') => enabledSteps(steps, edition).map((step) => step.id);
    expect(ids('international')).toEqual(['id', 'tin']);
    expect(ids('china')).toEqual(['id', 'bank']);
  });
});
