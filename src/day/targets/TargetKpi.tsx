import { Kpi, type KpiProps } from '@/core/kpi';
import { targetDone, targetSub, type VisitTarget } from './VisitTarget';

interface TargetKpiProps extends Pick<KpiProps, 'label' | 'href' | 'minWidth'> {
  k: VisitTarget;
  /** The visits that counted in the period before. */
  prevDone?: number | null;
  /** Stands behind what the target counts. */
  extra?: string;
}

/** Visits against their target, as a tile. */
export function TargetKpi({ k, prevDone, extra, ...tile }: TargetKpiProps) {
  const done = targetDone(k);
  const hasTarget = k.target_basis !== null && !!k.target;
  return (
    <Kpi
      {...tile}
      value={hasTarget ? done : k.visits}
      target={hasTarget ? k.target : undefined}
      sub={[targetSub(k), extra].filter(Boolean).join('؛ ')}
      delta={prevDone == null ? undefined : { now: done, prev: prevDone }}
    />
  );
}
