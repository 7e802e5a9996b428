/** A frame that one connection has brought, and the other is still to bring. */
interface Expected {
  text: string;
  from: WebSocket;
}

/** So much later one connection may bring a frame than the other. */
const lagMs = 500;

/** Two connections that are open side by side bring the same frames: each counts once. */
export class ToldTwice {
  private expected: Expected[] = [];

  /** The other connection is going to bring this frame, too. */
  expect(text: string, from: WebSocket): void {
    const frame = { text, from };
    this.expected.push(frame);
    setTimeout(() => this.forget(frame), lagMs);
  }

  /** Whether the other connection has brought it before. The next one is news again, though it may look the same. */
  crossOff(text: string, from: WebSocket): boolean {
    // The latest: an older one may be of an equal gift that only one of them has told.
    const frame = this.expected.findLast((other) => other.text === text && other.from !== from);
    if (frame) this.forget(frame);
    return !!frame;
  }

  private forget(frame: Expected): void {
    this.expected = this.expected.filter((other) => other !== frame);
  }
}
