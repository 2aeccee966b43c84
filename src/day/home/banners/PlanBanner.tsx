import type { PlanTodo } from '../RepHome';
import { LinkBanner } from './LinkBanner';
import { planText } from './planText';

/** A month's plan that the manager has returned, or that wasn't sent yet. */
export function PlanBanner({ of }: { of: PlanTodo }) {
  return (
    <LinkBanner
      tone={of.status === 'rejected' ? 'red' : 'amber'}
      icon="calendar-check"
      text={planText(of)}
      link={`برنامه‌ریزی ${of.cycle?.noun || 'ماه'}`}
      href={`/plan?d=${of.day}`}
    />
  );
}
