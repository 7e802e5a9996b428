import { storedRecord } from '../../device/storage';

const stored = storedRecord<{ status?: boolean; songId?: string }>('KCheck', {});

/** Whether the guest wants gifts for this song to go without being asked. A wish for an earlier song is forgotten. */
export function goesUnasked(song: string): boolean {
  const { status, songId } = stored.read();
  if (status && songId === song) return true;
  forgetWish();
  return false;
}

export const forgetWish = (): void => stored.forget();

export function askNoMore(song: string, status: boolean): void {
  stored.write({ status, songId: song });
}
