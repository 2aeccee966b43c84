import { asSeen } from '@/core/newest';
import type { PeriodSelection } from '@/periods/model';
import { wholeSelection } from '@/periods/selection';

/**
 * A rep takes his choice back, changes it and sends it again while a manager has it open: the decision holds for the
 * doctors whom the manager has seen. What the rep's visits change from day to day keeps nobody from deciding.
 */
export const selectionAsSeen = (id: number, seen: PeriodSelection) =>
  asSeen({
    path: `/admin/selections/${id}`,
    seen,
    part: (answer) => {
      const { capacity, doctors } = wholeSelection(answer);
      return [!!capacity?.over, doctors.map(({ cid, required }) => `${cid}: ${required}`).sort()];
    },
  });
