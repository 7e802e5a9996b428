import { RealtimeDatabase } from '../../core/realtime/database';
import { DatabasePath } from '../../core/realtime/database-path';
import { DuetInvitation } from '../../core/records/invitations';
import { sameId } from '../../core/session/session-store';
import { removeLater } from './remove-later';

/**
 * Answers a duet request. Without a network the answer gets out later, and then counts for the same request alone: who
 * asked may have given up, or ask for another song.
 */
export async function answerDuet(
  database: RealtimeDatabase,
  path: DatabasePath,
  date: number | undefined,
  accepts: boolean,
): Promise<void> {
  const status = accepts ? 'approve' : 'reject';
  try {
    await database.transaction<DuetInvitation>(path, (asked) =>
      asked && sameId(asked.date, date) ? { ...asked, status } : asked,
    );
    removeLater(database, path, date);
  } catch {
    // The connection was lost in between. A request that still waits opens once more.
  }
}
