/** For what a tap sends or opens: until it has ended, further taps do nothing. */
export function oneAtATime<T extends unknown[]>(
  step: (...args: T) => Promise<void>,
): (...args: T) => Promise<void> {
  let running = false;
  return async (...args) => {
    if (running) return;
    running = true;
    try {
      await step(...args);
    } finally {
      running = false;
    }
  };
}
