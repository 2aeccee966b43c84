import { fa, ratio } from '@/core/format';
import { Card } from '@/core/layout';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import type { CalendarData } from '@/day/CalendarData';
import { planNoun } from '@/day/plans';
import { wholeSummary } from '../wholeSummary';
import { DaysGrid } from './DaysGrid';

interface DaysCardProps {
  data: CalendarData;
  empty: readonly string[];
  /** The plan can be filled in one step. */
  canFill: boolean;
  onDay: (day: string) => void;
}

/** The second step: what each day of the month holds. */
export function DaysCard({ data, empty, canFill, onDay }: DaysCardProps) {
  const { month } = data;
  const { days_planned, work_days, holidays, per_day, leave } = wholeSummary(month);
  const noun = planNoun(month);
  const off = holidays ? ` (${fa(holidays)} روز تعطیل این ${noun} روز کاری حساب نمی‌شود)` : '';
  return (
    <Card>
      <T v="title" role="heading">
        {`${fa(2)}. بازبینی روز‌ها`}
      </T>
      <T v="small" muted>
        {[
          `${ratio(fa(days_planned), fa(work_days))} روز کاری برنامه دارد${off}`,
          `میانگین ${fa(per_day)} ویزیت در روز`,
          leave ? `${fa(leave)} روز مرخصی` : '',
        ]
          .filter(Boolean)
          .join(' | ')}
      </T>
      <DaysGrid data={data} empty={empty} onDay={onDay} />
      <Advice data={data} empty={empty.length} canFill={canFill} noun={noun} />
    </Card>
  );
}

interface AdviceProps extends Pick<DaysCardProps, 'data' | 'canFill'> {
  empty: number;
  noun: string;
}

function Advice({ data: { month }, empty, canFill, noun }: AdviceProps) {
  const { coverage, visits } = wholeSummary(month);
  const isFull = coverage >= 1;
  if (empty > 0)
    return (
      <Banner tone={isFull ? 'amber' : 'red'} icon="calendar-alert">
        {[
          `${fa(empty)} روز کاری پیش رو بدون ویزیت است. روز را بزنید تا در تقویم ویزیت اضافه کنید`,
          isFull && '؛ همه پزشکان هدف به اندازه فرکانسشان در برنامه هستند.',
          !isFull && (canFill ? '، یا برنامه‌ریزی خودکار را بزنید.' : '.'),
        ]
          .filter(Boolean)
          .join('')}
      </Banner>
    );
  if (visits > 0 || !month.open)
    return (
      <T v="small" muted>
        عدد هر روز ویزیت‌های برنامه است؛ روز را بزنید تا در تقویم موردی اضافه، جابه‌جا یا لغو کنید.
      </T>
    );
  return (
    <Banner icon="calendar-plus">
      {`هنوز ویزیتی در برنامه این ${noun} نیست. ${
        canFill
          ? `با «برنامه‌ریزی خودکار ${noun}» شروع کنید، یا روزی را بزنید و ویزیت اضافه کنید.`
          : 'روزی را بزنید و ویزیت اضافه کنید.'
      }`}
    </Banner>
  );
}
