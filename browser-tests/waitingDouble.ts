import type { DevServer } from '../dev-server/server';

/** A double visit with `manager` that waits: one that can be evaluated, and has no draft. */
export function waitingDouble({ company }: DevServer): number {
  const found = company.visits.find(
    ({ id, double_status, double_with, ctype }) =>
      double_status === 'pending' &&
      double_with === 102 &&
      ctype === 'doctor' &&
      !company.evaluations.some(({ visit_id }) => visit_id === id),
  );
  if (!found) throw new Error('no double visit waits');
  return found.id;
}
