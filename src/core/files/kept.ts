import { type Shared, shared } from '@/core/shared';
import type { FoundText, TextStore } from './textStore';

/** A value that outlives the app's run: in memory for the screens, whole in a file of its own for the next start. */
export interface Kept<Value> extends Pick<Shared<Value | undefined>, 'now' | 'listen' | 'useNow'> {
  /**
   * Reads the file, once; until that is done there is no value, because "none" isn't known yet. Answers what was
   * found: with "unreadable" the value is the empty one, though the file may hold somebody's work. Who asks again has
   * such a file read again.
   */
  ready(): Promise<FoundText<Value>['state']>;
  /**
   * Changes it for everybody at once, or as soon as the file has been read. Answers whether this change, or a newer
   * one, is on the phone: if not, it holds until the app closes.
   */
  change(step: (value: Value) => Value): Promise<boolean>;
}

interface Shape<Value> {
  empty: Value;
  /** Throws at a text that holds something else: that file is put aside, never overwritten. */
  parse(text: string): Value | Promise<Value>;
  /** The file's text, where plain JSON isn't it, or where a long one has to be made in pieces. */
  text?(value: Value): string | Promise<string>;
  /** For a value that needs no file. */
  isEmpty?(value: Value): boolean;
}

/** One for each file and run of the app: a second one wouldn't know of the first one's changes. */
export function kept<Value>(store: TextStore, key: string, shape: Shape<Value>): Kept<Value> {
  const { empty, parse, text = JSON.stringify, isEmpty = () => false } = shape;
  const held = shared<Value | undefined>(undefined);
  let reading: ReturnType<Kept<Value>['ready']> | undefined;
  let isRead = false;
  /** The phone may do better a moment later. A change puts such a file aside. */
  let isUnreadable = false;
  let stored = Promise.resolve(true);

  const read = async () => {
    isRead = false;
    const found = await store.read(key, parse);
    if (found.state === 'there') held.set(found.value);
    else if (held.now() === undefined) held.set(empty);
    isUnreadable = found.state === 'unreadable';
    isRead = true;
    return found.state;
  };
  const ready = () => {
    if (!reading || (isRead && isUnreadable)) reading = read();
    return reading;
  };
  const save = () => {
    // made when its turn comes: of the changes that wait for it, one text is written
    const newest = () => text(held.now() as Value);
    stored = isEmpty(held.now() as Value) ? store.remove(key) : store.write(key, newest);
    return stored;
  };
  return {
    now: held.now,
    listen: held.listen,
    useNow: held.useNow,
    ready,
    async change(step) {
      if (isUnreadable) await ready();
      // another reading may have begun by then, and would put its value over this change
      while (!isRead) await ready();
      isUnreadable = false;
      const before = held.now() as Value;
      const next = step(before);
      if (Object.is(next, before)) return (await stored) || save();
      held.set(next);
      return save();
    },
  };
}

/** A value of its own for each account, or for whatever else the key names. */
export function keptEach<Value>(store: TextStore, shape: Shape<Value>): (key: string) => Kept<Value> {
  const all = new Map<string, Kept<Value>>();
  return (key) => {
    const one = all.get(key) ?? kept(store, key, shape);
    all.set(key, one);
    return one;
  };
}
