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

/** For deeds that undo each other: those about the same thing reach the backend in the order of the taps. */
export function oneAfterAnother<Result>() {
  const last = new Map<string, Promise<Result>>();
  return (about: string, deed: () => Promise<Result>): Promise<Result> => {
    const result = last.get(about)?.then(deed, deed) ?? deed();
    last.set(about, result);
    return result;
  };
}
