import { jdate, num } from '@/core/format';
import { Row } from '@/core/layout';
import { withFigures } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { GradeChips } from '@/periods/cards';
import { PlanningDecide, type WaitingSelection } from '@/periods/decision';
import { countOf, GRADES, PERIOD_FIGURES, span } from '@/periods/model';
import { asDrawn } from './asDrawn';
import { ItemCard, PageLink } from './parts';
import { bars, repName } from './texts';

/** The doctors whom a rep has chosen for a period. */
export function SelectionItem({ item }: { item: WaitingSelection }) {
  const { c } = useTheme();
  const { id, period, late, submitted_at, n, need, by_grade, capacity } = item;
  const { min_doctors: min, max_doctors: max } = period ? withFigures(period, PERIOD_FIGURES) : {};
  const isOutside = (!!min && n < min) || (!!max && n > max);
  const limits = [min && `حداقل ${num(min)}`, max && `حداکثر ${num(max)}`].filter(Boolean).join('، ');
  const grades = GRADES.map((grade) => [grade, countOf(by_grade, grade)] as const).filter(
    ([, count]) => count > 0,
  );
  return (
    <ItemCard>
      <Row wrap>
        <T bold>{bars(repName(item), period?.title)}</T>
        {late && <Badge label="با تأخیر" tone="amber" />}
      </Row>
      <T v="small" muted>
        {bars(period && span(period), submitted_at && `ارسال ${jdate(submitted_at)}`) +
          (late ? ' (پس از مهلت انتخاب)' : '')}
      </T>
      <T v="small">
        <T v="small" bold color={isOutside ? c.red : undefined}>{`${num(n)} پزشک`}</T>
        {` | ${num(need)} ویزیت لازم${limits && ` (${limits})`}`}
      </T>
      {grades.length > 0 && <GradeChips values={grades} />}
      <Row wrap>
        <Badge label={`${num(item.new)} پزشک تازه در لیست هدف`} tone={item.new > 0 ? 'blue' : 'neutral'} />
        <Badge
          label={`${num(item.dropped)} پزشک کنار گذاشته`}
          tone={item.dropped > 0 ? 'amber' : 'neutral'}
        />
        {capacity?.over && (
          <Badge
            tone="red"
            label={`بیش از ظرفیت: ${num(capacity.left)} ویزیت، ظرفیت ${num(capacity.room)}`}
          />
        )}
      </Row>
      <PageLink label="بازبینی پزشکان" href={`/selection/${id}`} />
      <PlanningDecide kind="selection" id={id} look={asDrawn('selections', item)} />
    </ItemCard>
  );
}
