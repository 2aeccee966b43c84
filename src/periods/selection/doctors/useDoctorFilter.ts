import { useDeferredValue, useState } from 'react';
import type { DoctorRow } from './DoctorRow';
import { countGrades, filterDoctors, offeredGrades } from './filterDoctors';
import { useChosen } from './useChosen';

/** A list is drawn in steps of so many rows. */
export const STEP = 30;

export interface DoctorFilterHandle<Row> {
  /** Null for all. */
  grade: string | null;
  /** Choosing the chosen one again takes the choice back. */
  setGrade: (grade: string | null) => void;
  text: string;
  setText: (text: string) => void;
  byGrade: Record<string, number>;
  /** The rows to draw, and how many pass but aren't drawn yet. */
  list: Row[];
  total: number;
  rest: number;
  more: () => void;
  /** Back to one step: for a caller whose own chips have changed. */
  reset: () => void;
}

export function useDoctorFilter<Row extends DoctorRow>(
  rows: readonly Row[],
  test?: (row: Row) => boolean,
  step = STEP,
): DoctorFilterHandle<Row> {
  const byGrade = countGrades(rows);
  const [grade, setGrade] = useChosen(offeredGrades(byGrade));
  const [text, setText] = useState('');
  const [shown, setShown] = useState(step);
  // a letter shows at once, the rows that it leaves after that
  const passing = filterDoctors(rows, { grade, text: useDeferredValue(text), test });
  const reset = () => setShown(step);
  return {
    grade,
    setGrade: (next) => {
      setGrade(next);
      reset();
    },
    text,
    setText: (next) => {
      setText(next);
      reset();
    },
    byGrade,
    list: passing.slice(0, shown),
    total: passing.length,
    rest: Math.max(0, passing.length - shown),
    more: () => setShown((now) => now + step),
    reset,
  };
}
