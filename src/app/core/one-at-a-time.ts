/** For what a tap sends: until it has ended, further taps do nothing. */
export function oneAtATime(step: () => Promise<void>): () => Promise<void> {
  let running = false;
  return async () => {
    if (running) return;
    running = true;
    try {
      await step();
    } finally {
      running = false;
    }
  };
}
