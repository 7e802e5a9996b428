const FRAME_LENGTH = 16_384;

/** Cuts a long message into frames, behind one that tells their number. Characters stay whole. */
export function toFrames(message: string): string[] {
  const frames = message.match(new RegExp(`.{1,${FRAME_LENGTH}}`, 'gsu')) ?? [];
  return frames.length > 1 ? [String(frames.length), ...frames] : frames;
}

/** Takes the frames that arrive and hands on whole messages. A lone "0" only keeps the connection alive. */
export function fromFrames(deliver: (message: string) => void): (frame: string) => void {
  let awaited = 0;
  let frames: string[] = [];
  return (frame) => {
    if (awaited === 0 && /^\d+$/.test(frame)) {
      awaited = Number(frame);
      return;
    }
    frames.push(frame);
    if (frames.length < awaited) return;
    const message = frames.join('');
    awaited = 0;
    frames = [];
    deliver(message);
  };
}
