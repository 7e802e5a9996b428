/** Runs once at a time: whoever asks meanwhile shares the result. */
export class SharedStep<T> {
  private running?: Promise<T>;

  constructor(private readonly step: () => Promise<T>) {}

  get isRunning(): boolean {
    return !!this.running;
  }

  run(): Promise<T> {
    if (!this.running) {
      const running = this.step().finally(() => {
        if (this.running === running) this.running = undefined;
      });
      this.running = running;
    }
    return this.running;
  }

  /** Whoever asks next starts anew. */
  forget(): void {
    this.running = undefined;
  }
}
