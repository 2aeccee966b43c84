import { createContext, runInContext, type Script } from 'node:vm';
import type { Device } from './Device';
import { Timers } from './Timers';

/** Node.js has them, or a newer one will; the phone's engine hasn't. */
const lacking = [
  'SharedArrayBuffer',
  'WebAssembly',
  'Iterator',
  'Array.fromAsync',
  'Array.prototype.toSorted',
  'Map.groupBy',
  'Object.groupBy',
  'Promise.try',
  'Promise.withResolvers',
];

/** React Native's JavaScript offers such modules to the native side. */
interface Callable {
  emit(event: string, about?: unknown): void;
  runApplication(name: string, options: object): void;
}

/** Runs the app's JavaScript in a world of its own, and stands between it and the native side. */
export class Engine {
  private context = createContext({});
  private callable = new Map<string, () => Callable>();
  private timers = new Timers((work) => this.run(work));
  private isAlive = true;
  isAway = false;
  private isBack = () => {};
  /** What the app sees as `globalThis`. */
  readonly world: typeof globalThis = runInContext('globalThis', this.context);

  constructor(readonly device: Device) {
    for (const name of lacking) this.evaluate(`delete globalThis.${name}`);
    const { world } = this;
    this.give({
      global: world,
      ...this.timers.functions,
      TextEncoder: class {
        encode = (text: string) => new world.Uint8Array(Buffer.from(text));
      },
      HermesInternal: { hasPromise: () => true },
      nativeLoggingHook() {},
      nativePerformanceNow: () => performance.now(),
      RN$Bridgeless: true,
      RN$registerCallableModule: (name: string, get: () => Callable) => this.callable.set(name, get),
      RN$handleException: (error: unknown) => {
        this.fail(error);
        return true;
      },
    });
  }

  /** Puts names into the app's world. */
  give(all: object) {
    Object.assign(this.world, all);
  }

  evaluate(code: string) {
    return runInContext(code, this.context);
  }

  fail(error: unknown) {
    if (this.isAlive) this.device.faults.push(String((error as Error)?.stack ?? error));
  }

  /** Calls into the app. */
  run(work: () => void) {
    if (!this.isAlive) return;
    try {
      work();
    } catch (error) {
      this.fail(error);
    }
  }

  soon(work: () => void) {
    setImmediate(() => this.run(work));
  }

  /** Something that the native side does beside the app. Killed meanwhile, the app never hears of it. */
  later<T>(work: () => T | Promise<T>): Promise<T> {
    return new Promise((done, fail) => {
      setImmediate(async () => {
        if (!this.isAlive) return;
        try {
          const answer = await work();
          this.run(() => done(answer));
        } catch (error) {
          this.run(() => fail(new this.world.Error(String(error))));
        }
      });
    });
  }

  private call(name: string, work: (module: Callable) => void) {
    this.run(() => {
      const get = this.callable.get(name);
      if (!get) throw new Error(`React Native's JavaScript has no ${name} any more`);
      work(get());
    });
  }

  emit(event: string, about?: unknown) {
    this.call('RCTDeviceEventEmitter', (emitter) => emitter.emit(event, about));
  }

  start(bundle: Script) {
    this.run(() => bundle.runInContext(this.context));
    const options = { rootTag: 1, initialProps: {}, fabric: true };
    this.call('AppRegistry', (registry) => registry.runApplication('main', options));
  }

  /** Another app comes to the front, until the user comes back. */
  putAway(): Promise<void> {
    this.isAway = true;
    this.emit('appStateDidChange', { app_state: 'background' });
    this.timers.pause();
    return new Promise((back) => {
      this.isBack = back;
    });
  }

  comeBack() {
    this.isAway = false;
    this.timers.goOn();
    this.emit('appStateDidChange', { app_state: 'active' });
    this.isBack();
  }

  kill() {
    this.isAlive = false;
    this.timers.stop();
  }
}
