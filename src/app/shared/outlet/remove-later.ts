import { firstValueFrom } from 'rxjs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { DatabasePath } from '../../core/realtime/database-path';

const readingTime = 3000;

/** Clears an answered entry once the other side has had time to read the answer; one sent anew meanwhile stays. */
export function removeLater(database: RealtimeDatabase, path: DatabasePath, date = 0): void {
  setTimeout(async () => {
    const entry = await firstValueFrom(database.value<{ date?: number }>(path));
    if (entry && !((entry.date ?? 0) > date)) await database.remove(path);
  }, readingTime);
}
