/** What reaches phones by itself. */
export interface Push {
  /** A frame to everyone in a room of the WebSocket host. */
  frame(room: string, action: string, data: unknown): void;
  /** A Socket.IO event to everyone in a room. */
  event(room: string, name: string, msg: unknown): void;
  /** A live event to everyone who has subscribed to the destination. */
  live(destination: string, key: string, payload: unknown): void;
  /** Whether a phone is in the room. Every phone is in the one named by its user's id. */
  reaches(room: string): boolean;
  /** Whether a phone of that user has also joined the Socket.IO room. */
  meets(uid: string, room: string): boolean;
}
