import { useLayoutEffect, useRef, useState } from 'react';
import { useOpening } from '@/core/sheets';
import type { TypeSpec, Values } from '../definitions';
import {
  type ChangeInput,
  type Inputs,
  nextInput,
  rawValues,
  type TellUnfinished,
  type Unfinished,
} from '../fields';
import type { Finding } from './types';

/** The inputs of some fields of a stored record. */
export interface FieldInputs {
  /** For after a wait: the part may have been closed. */
  isOpen: () => boolean;
  /** The stored values as inputs, with what the user made of them. */
  raw: Inputs;
  /** The keys of the fields that the user has changed; the others follow the record. */
  touched: ReadonlySet<string>;
  /** What stood in those when he began with them. */
  known: Inputs;
  /** Something would be lost with them: also a recording, or a file that isn't on the server. */
  isChanged: boolean;
  changeOf: (key: string) => ChangeInput;
  /** For changes from before the phone had ended the app: what stood there then. */
  setKnown: (known: Inputs) => void;
  /** What the server had found there is answered by a change. */
  server: Finding | undefined;
  setServer: (finding: Finding | undefined) => void;
  setUnfinished: TellUnfinished;
  /** Why one of these fields can't be sent yet. */
  unfinishedIn: (keys: Iterable<string>) => Unfinished | undefined;
  /** The inputs were saved: they follow the record again. */
  restart: () => void;
}

interface Held {
  /** A key without an input was emptied. */
  changes: Inputs;
  known: Inputs;
  unfinished: Readonly<Partial<Record<string, Unfinished>>>;
  server: Finding | undefined;
}

const UNTOUCHED: Held = { changes: {}, known: {}, unfinished: {}, server: undefined };

/**
 * The functions that change the inputs. They stay until the inputs are saved: typing into one field leaves the others as
 * they are drawn.
 */
function newInputs(
  setHeld: (step: (before: Held) => Held) => void,
  isOpen: () => boolean,
  startOf: (key: string) => unknown,
) {
  const made = new Map<string, ChangeInput>();
  let isOver = false;
  const make =
    (key: string): ChangeInput =>
    (next: unknown) => {
      if (isOver || !isOpen()) return false;
      setHeld(({ changes, known, server, ...rest }) => ({
        ...rest,
        known: Object.hasOwn(changes, key) ? known : { ...known, [key]: startOf(key) },
        changes: {
          ...changes,
          [key]: nextInput(Object.hasOwn(changes, key) ? changes[key] : startOf(key), next),
        },
        server: server?.key === key ? undefined : server,
      }));
      return true;
    };
  return {
    changeOf(key: string) {
      const change = made.get(key) ?? make(key);
      made.set(key, change);
      return change;
    },
    end() {
      isOver = true;
    },
  };
}

/** For a part of a record's form that has inputs of its own, such as its report. */
export function useFieldInputs(spec: TypeSpec | null | undefined, stored: Values): FieldInputs {
  const [held, setHeld] = useState(UNTOUCHED);
  const start = rawValues(spec, stored);
  const newestStart = useRef(start);
  const { isOpen } = useOpening();
  useLayoutEffect(() => {
    newestStart.current = start;
  });

  const begin = () => newInputs(setHeld, isOpen, (key) => newestStart.current[key]);
  const [inputs, setInputs] = useState(begin);
  const [setUnfinished] = useState(() => {
    const tell: TellUnfinished = (key, why, left) =>
      setHeld((before) => {
        const now = why ?? left;
        if (before.unfinished[key] === now) return before;
        return { ...before, unfinished: { ...before.unfinished, [key]: now } };
      });
    return tell;
  });

  const { changes, known, unfinished, server } = held;
  const touched = new Set(Object.keys(changes));
  return {
    isOpen,
    raw: Object.fromEntries(
      Object.entries({ ...start, ...changes }).filter(([, input]) => input !== undefined),
    ),
    touched,
    known,
    isChanged: touched.size > 0 || Object.values(unfinished).some(Boolean),
    changeOf: inputs.changeOf,
    setKnown: (before) => setHeld((now) => ({ ...now, known: { ...now.known, ...before } })),
    server,
    setServer: (finding) => setHeld((before) => ({ ...before, server: finding })),
    setUnfinished,
    unfinishedIn: (keys) => [...keys].map((key) => unfinished[key]).find(Boolean),
    restart: () => {
      inputs.end();
      setInputs(begin);
      setHeld(UNTOUCHED);
    },
  };
}
