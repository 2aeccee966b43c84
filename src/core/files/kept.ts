import { type Shared, shared } from '@/core/shared';
import type { TextStore } from './textStore';

/** A value that outlives the app's run: in memory for the screens, whole in a file of its own for the next start. */
export interface Kept<Value> extends Pick<Shared<Value | undefined>, 'now' | 'listen' | 'use'> {
  /** Reads the file, once. Until it settles there is no value: "none" isn't known yet. */
  ready(): Promise<void>;
  /** Changes it for everybody at once. Answers whether this change, or a newer one, is on the phone. */
  change(step: (value: Value) => Value): Promise<boolean>;
}

interface Shape<Value> {
  empty: Value;
  /** Throws at a text that holds something else: that file is put aside, never overwritten. */
  parse(text: string): Value;
  /** For a value that needs no file. */
  isEmpty?(value: Value): boolean;
}

export function kept<Value>(store: TextStore, key: string, shape: Shape<Value>): Kept<Value> {
  const held = shared<Value | undefined>(undefined);
  let reading: Promise<void> | undefined;
  const ready = () => {
    reading ??= store.readAs(key, shape.parse).then((found) => {
      held.set(found.state === 'there' ? found.value : shape.empty);
    });
    return reading;
  };
  return {
    now: held.now,
    listen: held.listen,
    use: held.use,
    ready,
    async change(step) {
      if (held.now() === undefined) await ready();
      const before = held.now() as Value;
      const next = step(before);
      if (Object.is(next, before)) return true;
      held.set(next);
      return shape.isEmpty?.(next) ? store.remove(key) : store.write(key, JSON.stringify(next));
    },
  };
}
