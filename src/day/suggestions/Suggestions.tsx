import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/core/controls';
import { Disclosure } from '@/core/folding';
import { fa, hm, minutes, num } from '@/core/format';
import { CardHeader, ListRow } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { rows } from '@/core/reads';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { DaySuggestion, GapDoctor, PlanGap } from '../CalendarData';
import type { PlanOps } from '../plans';
import { DayPreviewSheet } from './DayPreviewSheet';

/** So many stand on the page at once. */
const FIRST = 3;

/** From so many days on, a doctor counts as never visited. */
const NEVER = 999;

const lastVisit = (gap: number | null) =>
  (gap ?? NEVER) < NEVER ? `${fa(gap)} روز از آخرین ویزیت` : 'بدون ویزیت';

interface SuggestionsProps {
  day: string;
  sugg: readonly DaySuggestion[] | null | undefined;
  gaps: readonly PlanGap[] | null | undefined;
  ops: PlanOps;
  /** The day's week has begun. */
  locked?: boolean | null;
}

/** Doctors who could be visited on a day, each added with one tap. */
export function Suggestions({ day, sugg, gaps, ops, locked }: SuggestionsProps) {
  const { c } = useTheme();
  const [previews, setPreviews] = useState(false);
  const doctors = rows(sugg);
  const free = rows(gaps);
  if (doctors.length + free.length === 0) return null;
  const more = doctors.slice(FIRST);
  const add = (id: number) =>
    ops.run(ops.add, { date: day, kind: 'visit', customer: `doctor:${id}`, time: null });
  // who is on his way into a day, whichever, would be proposed and added once more
  const adding = [...ops.add.pending, ...ops.bulk.pending, ...ops.autoDay.pending];
  const isBusy = adding.length > 0;
  const isAdding = (id: number) => ops.add.pending.some(({ customer }) => customer === `doctor:${id}`);

  const suggested = (one: DaySuggestion) => (
    <DoctorRow
      key={one.id}
      doctor={one}
      name={one.title}
      meta={[one.specialty_fa, lastVisit(one.gap), one.hours && `مطب ${minutes(one.hours[0])}`]}
      label="افزودن به برنامه"
      isBusy={isBusy}
      isAdding={isAdding(one.id)}
      onAdd={add}
    />
  );
  return (
    <View style={[styles.box, { borderColor: c.line2 }]}>
      <CardHeader
        title="پیشنهاد‌ها"
        n={doctors.length + free.length}
        end={
          doctors.length > 0 && (
            <Button
              small
              icon="lightning-bolt-outline"
              title="برنامه پیشنهادی روز"
              busy={ops.autoDay.isPending}
              disabled={adding.some(({ date }) => date === day)}
              onPress={() => setPreviews(true)}
            />
          )
        }
      />
      <View>{doctors.slice(0, FIRST).map(suggested)}</View>
      {more.length > 0 && (
        <Disclosure color={c.blue} summary={`پیشنهاد‌های بیشتر  ${fa(more.length)}`}>
          <T v="small" muted>
            پزشکان عقب‌تر از فرکانس ویزیت؛ کسانی که این روز مطب دارند اول آمده‌اند.
          </T>
          <View>{more.map(suggested)}</View>
        </Disclosure>
      )}
      {free.length > 0 && (
        <Disclosure color={c.blue} summary={`پر کردن فاصله‌های برنامه  ${fa(free.length)}`}>
          {free.map((gap) => (
            <View key={gap.start}>
              <T v="small" muted>
                {`${hm(gap.start)} تا ${hm(gap.end)}${gap.after ? ` | بعد از ${gap.after.label}` : ''}`}
              </T>
              {rows(gap.cands).map((one) => (
                <DoctorRow
                  key={one.id}
                  doctor={one}
                  name={one.name}
                  meta={[
                    `${num(one.dist)} متر از ویزیت قبلی`,
                    `حدود ${hm(one.slot)}`,
                    one.hours && `مطب ${fa(one.hours)}`,
                    lastVisit(one.gap),
                  ]}
                  label={`افزودن به برنامه (حدود ${hm(one.slot)})`}
                  isBusy={isBusy}
                  isAdding={isAdding(one.id)}
                  onAdd={add}
                />
              ))}
            </View>
          ))}
        </Disclosure>
      )}
      {previews && <DayPreviewSheet day={day} ops={ops} locked={locked} onClose={() => setPreviews(false)} />}
    </View>
  );
}

interface DoctorRowProps {
  doctor: Pick<DaySuggestion | GapDoctor, 'id' | 'badge' | 'rank'>;
  name: string;
  meta: readonly (string | null | undefined | false)[];
  /** Spoken for the button. */
  label: string;
  /** Something is being added to the day. */
  isBusy: boolean;
  /** This doctor is. */
  isAdding: boolean;
  onAdd: (id: number) => Promise<unknown>;
}

function DoctorRow({ doctor, name, meta, label, isBusy, isAdding, onAdd }: DoctorRowProps) {
  const { c } = useTheme();
  const { id, badge, rank } = doctor;
  const grade = badge || rank;
  return (
    <ListRow
      title={
        <Press role="link" hitSlop={10} onPress={() => openPage(`/customer/doctor/${id}`)}>
          <T color={c.blue}>
            {name}
            {grade ? (
              <T v="small" muted>
                {'  ·  '}
                <T v="small" muted ltr>
                  {grade}
                </T>
              </T>
            ) : null}
          </T>
        </Press>
      }
      meta={meta.filter(Boolean).join(' | ')}
      end={
        <IconButton
          small
          icon="plus"
          label={label}
          busy={isAdding}
          disabled={isBusy && !isAdding}
          onPress={() => onAdd(id)}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s2, borderTopWidth: 1, paddingTop: space.s3 },
});
