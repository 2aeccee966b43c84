type Callback = (...given: unknown[]) => void;

const FRAME_MS = 8;

/** The app's timers. While it is away none fires; what has come due by then fires when it is back. */
export class Timers {
  private last = 0;
  private running = new Map<number, NodeJS.Timeout>();
  private due = new Map<number, () => void>();
  private isPaused = false;

  /** `run` calls into the app. */
  constructor(private run: (work: () => void) => void) {}

  private begin(start: typeof setTimeout | typeof setInterval, callback: () => void, ms?: number): number {
    this.last += 1;
    const id = this.last;
    const fire = () => {
      if (this.isPaused) this.due.set(id, fire);
      else this.run(callback);
    };
    this.running.set(id, start(fire, ms));
    return id;
  }

  private once(callback: () => void, ms?: number): number {
    const finish = () => {
      this.end(id);
      callback();
    };
    const id = this.begin(setTimeout, finish, ms);
    return id;
  }

  private end = (id: number) => {
    clearTimeout(this.running.get(id));
    this.running.delete(id);
    this.due.delete(id);
  };

  readonly functions = {
    setTimeout: (callback: Callback, ms?: number, ...given: unknown[]) =>
      this.once(() => callback(...given), ms),
    setInterval: (callback: Callback, ms?: number, ...given: unknown[]) =>
      this.begin(setInterval, () => callback(...given), ms),
    requestAnimationFrame: (callback: Callback) => this.once(() => callback(performance.now()), FRAME_MS),
    clearTimeout: this.end,
    clearInterval: this.end,
    cancelAnimationFrame: this.end,
  };

  pause() {
    this.isPaused = true;
  }

  goOn() {
    this.isPaused = false;
    const due = [...this.due.values()];
    this.due.clear();
    for (const fire of due) fire();
  }

  stop() {
    for (const id of this.running.keys()) this.end(id);
  }
}
