import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { allFigures } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import type { PlanChanges } from '@/day/CalendarData';

/** What was changed since the plan was approved. */
export function Changes({ dev }: { dev: PlanChanges }) {
  const { added, moved, dropped, missed, kind_changed, after_lock } = allFigures(dev);
  return (
    <>
      <T v="small" bold>
        تغییر نسبت به برنامه مصوب:
      </T>
      <Row wrap>
        <Badge tone="amber" label={`${fa(added ?? 0)} افزوده`} />
        <Badge tone="blue" label={`${fa(moved ?? 0)} جابه‌جا`} />
        <Badge label={`${fa(dropped ?? 0)} لغو`} />
        <Badge tone="red" label={`${fa(missed ?? 0)} انجام‌نشده`} />
        {!!kind_changed && <Badge tone="blue" label={`${fa(kind_changed)} تغییر نوع`} />}
        {!!after_lock && <Badge tone="amber" label={`${fa(after_lock)} تغییر پس از قفل هفته`} />}
      </Row>
      <T v="small" muted>
        هفته‌ای که شروع شده قفل است؛ جابه‌جایی یا لغو در آن با ذکر علت ثبت و به مدیر گزارش می‌شود.
      </T>
    </>
  );
}
