import { fa, jdate } from '@/core/format';
import type { OpenGrading } from '../RepHome';
import { LinkBanner } from './LinkBanner';

/** An open round in which the rep grades doctors. */
export function GradingBanner({ of: { title, end, graded, targets } }: { of: OpenGrading }) {
  const isDone = targets > 0 && graded >= targets;
  return (
    <LinkBanner
      tone={isDone ? 'green' : 'blue'}
      icon="star-check"
      text={`دوره گریدینگ «${title}» تا ${jdate(end)}: ${fa(graded)} از ${fa(targets)} پزشک فهرست گرید `}
      link={isDone ? 'مشاهده' : 'گریدینگ ←'}
      href="/grading"
    />
  );
}
