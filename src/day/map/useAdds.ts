import { useState } from 'react';
import type { ApiRead } from '@/core/reads';
import type { PlanOps } from '@/day/plans';
import type { CustomerRef } from '@/services/customers';

/** Somebody is in the plan that `fitKey` names since then. */
interface Added {
  fitKey: string;
  customer: CustomerRef;
  at: number;
}

interface Adds {
  /** Who was asked for, while the map doesn't show what became of it. */
  adding: readonly CustomerRef[];
  /** Fails when the customer wasn't added; the user has been told then. */
  add: (customer: CustomerRef) => Promise<void>;
}

/** Adds customers to the plan of the shown day, each once however often it is asked for. */
export function useAdds(
  ops: PlanOps,
  read: Pick<ApiRead<unknown>, 'answeredAt'>,
  { day, fitKey, canEdit }: { day: string; fitKey: string; canEdit: boolean },
): Adds {
  const [added, setAdded] = useState<readonly Added[]>([]);
  const adding = [
    ...ops.add.pending.filter(({ date }) => date === day),
    // whoever left the day meanwhile and comes back sees it as it was, until it is read again
    ...added.filter((one) => one.fitKey === fitKey && one.at > (read.answeredAt ?? 0)),
  ].map(({ customer }) => customer);

  const add = async (customer: CustomerRef) => {
    if (!canEdit || adding.includes(customer)) throw new Error('not now');
    const reply = await ops.run(ops.add, { date: day, kind: 'visit', customer });
    if (!reply) throw new Error('not added');
    setAdded((all) => [...all, { fitKey, customer, at: Date.now() }]);
  };
  return { adding, add };
}
