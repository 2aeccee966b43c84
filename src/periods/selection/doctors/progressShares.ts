import type { SelectionDoctor } from '@/periods/model';

/** The parts of a doctor's bar. Who needs no visit has a full bar after one, and is never complete. */
export function progressShares({
  required,
  done,
  planned,
}: Pick<SelectionDoctor, 'required' | 'done' | 'planned'>) {
  const base = Math.max(1, required);
  return {
    done: Math.min(done, base) / base,
    planned: Math.min(planned, Math.max(0, base - done)) / base,
    isComplete: required > 0 && done >= required,
  };
}
