import {
  type ConditionDraft,
  type ConditionLine,
  type DraftTest,
  type GroupMode,
  NO_TEST,
} from '@/builder/spec/conditions';

/**
 * The lines of a condition while they are edited. Each line and each test has an id of its own: when one goes, the
 * others keep what was typed into them.
 */
export interface Lines {
  mode: GroupMode;
  lines: readonly Line[];
  lastId: number;
}

interface Line {
  id: number;
  /** None for a single test. */
  mode?: GroupMode;
  tests: readonly Test[];
}

interface Test {
  id: number;
  leaf: DraftTest;
}

export const NO_LINES: Lines = { mode: 'all', lines: [], lastId: 0 };

export function linesOf({ mode, lines }: ConditionDraft): Lines {
  let lastId = 0;
  const test = (leaf: DraftTest): Test => ({ id: ++lastId, leaf });
  const made = lines.map((line) =>
    'leaf' in line
      ? { id: ++lastId, tests: [test(line.leaf)] }
      : { id: ++lastId, mode: line.mode, tests: line.leaves.map(test) },
  );
  return { mode, lines: made, lastId };
}

export const draftOf = ({ mode, lines }: Lines): ConditionDraft => ({
  mode,
  lines: lines.flatMap(({ mode: own, tests }): ConditionLine[] => {
    const leaves = tests.map(({ leaf }) => leaf);
    return own ? [{ mode: own, leaves }] : leaves.map((leaf) => ({ leaf }));
  }),
});

const changeLine = (all: Lines, id: number, change: (line: Line) => Line): Lines => ({
  ...all,
  // a line without tests is gone
  lines: all.lines
    .map((line) => (line.id === id ? change(line) : line))
    .filter(({ mode, tests }) => mode || tests.length > 0),
});

export const addTest = ({ lines, lastId, ...all }: Lines): Lines => ({
  ...all,
  lines: [...lines, { id: lastId + 1, tests: [{ id: lastId + 2, leaf: NO_TEST }] }],
  lastId: lastId + 2,
});

export const addGroup = ({ lines, lastId, ...all }: Lines): Lines => ({
  ...all,
  lines: [
    ...lines,
    { id: lastId + 1, mode: 'any', tests: [lastId + 2, lastId + 3].map((id) => ({ id, leaf: NO_TEST })) },
  ],
  lastId: lastId + 3,
});

export const addToGroup = (all: Lines, id: number): Lines => ({
  ...changeLine(all, id, (line) => ({
    ...line,
    tests: [...line.tests, { id: all.lastId + 1, leaf: NO_TEST }],
  })),
  lastId: all.lastId + 1,
});

export const setGroupMode = (all: Lines, id: number, mode: GroupMode): Lines =>
  changeLine(all, id, (line) => ({ ...line, mode }));

export const removeLine = (all: Lines, id: number): Lines => ({
  ...all,
  lines: all.lines.filter((line) => line.id !== id),
});

export const setTest = (all: Lines, line: number, id: number, leaf: DraftTest): Lines =>
  changeLine(all, line, (one) => ({
    ...one,
    tests: one.tests.map((test) => (test.id === id ? { id, leaf } : test)),
  }));

export const removeTest = (all: Lines, line: number, id: number): Lines =>
  changeLine(all, line, (one) => ({ ...one, tests: one.tests.filter((test) => test.id !== id) }));
