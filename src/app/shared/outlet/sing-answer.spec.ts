/*
 * Runs singAnswer through a table of statuses; each row becomes one test for each edition that it
 * names.
 */
import { EditionName } from '../../core/edition';
import { SingAnswer, SingerStatus, singAnswer } from './sing-answer';

const both: EditionName[] = ['international', 'china'];

describe('an outlet that approves its singers', () => {
  // With status 0 the amount is the limit: 2 of 3 passes, 3 of 3 does not, and an amount of 0
  // means no approval whatever the total. Without a status the editions part.
  const cases: [SingerStatus, SingAnswer, EditionName[]][] = [
    [{ status: 1, amount: 0, total: 9 }, 'yes', both],
    [{ status: 0, amount: 0, total: 0 }, 'notApproved', both],
    [{ status: 0, amount: 0, total: 5 }, 'notApproved', both],
    [{ status: 0, amount: 3, total: 2 }, 'yes', both],
    [{ status: 0, amount: 3, total: 3 }, 'limitReached', both],
    [{ status: 2 }, 'unclear', ['international']],
    [{}, 'unclear', ['international']],
    [{}, 'yes', ['china']],
  ];
  for (const [status, answer, editions] of cases)
    for (const edition of editions)
      it(`${edition}: ${JSON.stringify(status)} means ${answer}`, () => {
        expect(singAnswer(status, edition)).toBe(answer);
      });
});
