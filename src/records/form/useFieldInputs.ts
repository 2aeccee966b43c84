import { useLayoutEffect, useRef, useState } from 'react';
import type { TypeSpec, Values } from '../definitions';
import { type ChangeInput, type Inputs, nextInput, rawValues, type Unfinished } from '../fields';
import type { Finding } from './types';

/** The inputs of some fields of a stored record. */
export interface FieldInputs {
  /** For after a wait: the part may have been closed. */
  isOpen: () => boolean;
  /** The stored values as inputs, with what the user made of them. */
  raw: Inputs;
  /** The keys of the fields that the user has changed; the others follow the record. */
  touched: ReadonlySet<string>;
  changeOf: (key: string) => ChangeInput;
  /** What the server had found there is answered by a change. */
  server: Finding | undefined;
  setServer: (finding: Finding | undefined) => void;
  setUnfinished: (key: string, why: Unfinished | undefined) => void;
  /** Why one of these fields can't be sent yet. */
  unfinishedIn: (keys: Iterable<string>) => Unfinished | undefined;
}

interface Held {
  /** A key without an input was emptied. */
  changes: Inputs;
  unfinished: Readonly<Partial<Record<string, Unfinished>>>;
  server: Finding | undefined;
}

/** For a part of a record's form that has inputs of its own, such as its report. */
export function useFieldInputs(spec: TypeSpec | null | undefined, stored: Values): FieldInputs {
  const [held, setHeld] = useState<Held>({ changes: {}, unfinished: {}, server: undefined });
  const start = rawValues(spec, stored);
  const newestStart = useRef(start);
  const isOpen = useRef(false);
  useLayoutEffect(() => {
    newestStart.current = start;
  });
  useLayoutEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  /** The same function for as long as the form lives: typing into one field leaves the others as they are drawn. */
  const [changeOf] = useState(() => {
    const known = new Map<string, ChangeInput>();
    const make =
      (key: string): ChangeInput =>
      (next: unknown) => {
        if (!isOpen.current) return false;
        setHeld(({ changes, server, ...rest }) => {
          const newest = Object.hasOwn(changes, key) ? changes[key] : newestStart.current[key];
          return {
            ...rest,
            changes: { ...changes, [key]: nextInput(newest, next) },
            server: server?.key === key ? undefined : server,
          };
        });
        return true;
      };
    return (key: string) => {
      const change = known.get(key) ?? make(key);
      known.set(key, change);
      return change;
    };
  });
  const [setUnfinished] = useState(
    () => (key: string, why: Unfinished | undefined) =>
      setHeld((before) => ({ ...before, unfinished: { ...before.unfinished, [key]: why } })),
  );

  const { changes, unfinished, server } = held;
  return {
    isOpen: () => isOpen.current,
    raw: Object.fromEntries(
      Object.entries({ ...start, ...changes }).filter(([, input]) => input !== undefined),
    ),
    touched: new Set(Object.keys(changes)),
    changeOf,
    server,
    setServer: (finding) => setHeld((before) => ({ ...before, server: finding })),
    setUnfinished,
    unfinishedIn: (keys) => [...keys].map((key) => unfinished[key]).find(Boolean),
  };
}
