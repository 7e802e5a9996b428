import { storedRecord } from '../../device/storage';
import { ChatRoomRow } from '../../core/records/chat';

/** The conversation that was last opened in the China edition: whoever opens one leaves its row here. */
export const openedRoom = storedRecord<ChatRoomRow | undefined>('KARVIO_USER_DATA', undefined);
