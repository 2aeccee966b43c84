import { useState } from 'react';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { num } from '@/core/format';
import { Row } from '@/core/layout';
import { Empty } from '@/core/status';
import { foldLimit } from './fold';
import { HolidayLine } from './HolidayLine';
import type { HolidayRow } from './HolidaysData';
import { useRemoval } from './useRemoval';

interface HolidayListProps {
  year: number;
  rows: readonly HolidayRow[];
  isAdmin: boolean;
}

/** The holidays of a year. Of the running one, those of past months are folded away. */
export function HolidayList({ year, rows, isAdmin }: HolidayListProps) {
  const today = useToday();
  const [showsPast, setShowsPast] = useState(false);
  const removal = useRemoval();
  const limit = foldLimit(year, today);
  const ahead = rows.filter(({ day }) => !limit || day >= limit.from);
  const past = rows.length - ahead.length;
  const shown = showsPast ? rows : ahead;
  return (
    <>
      {limit && past > 0 && (
        <Row>
          <Button
            small
            kind="ghost"
            icon={showsPast ? 'chevron-up' : 'chevron-down'}
            title={
              showsPast
                ? `پنهان کردن روز‌های پیش از ${limit.month}`
                : `روز‌های پیش از ${limit.month} (${num(past)} روز)`
            }
            onPress={() => setShowsPast(!showsPast)}
          />
        </Row>
      )}
      {shown.length === 0 && (
        <Empty
          icon="calendar-blank-outline"
          text={
            limit && rows.length > 0
              ? `از ${limit.month} تا پایان سال تعطیلی ثبت نشده است.`
              : 'برای این سال تعطیلی ثبت نشده است.'
          }
        />
      )}
      {shown.map((row, at) => (
        <HolidayLine
          key={`${row.day} ${row.manager_id} ${row.city}`}
          row={row}
          isAdmin={isAdmin}
          removal={removal}
          last={at === shown.length - 1}
        />
      ))}
    </>
  );
}
