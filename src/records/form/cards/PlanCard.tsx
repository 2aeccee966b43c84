import { StyleSheet, View } from 'react-native';
import { Field, Segmented } from '@/core/controls';
import { JalaliDateField } from '@/core/dates';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { activityKind, familyOfType, type RecordType } from '@/records/definitions';
import { ErrorLine } from '@/records/fields/inputs';
import { TimesRow } from '../event-set';
import { effectivePlan } from '../moments';
import { planOf } from '../steps';
import type { RecordFormHandle } from '../types';
import { placeShown } from './placeShown';
import { planWords } from './planWords';

export interface PlanCardProps {
  s: RecordFormHandle;
  /** The day was chosen before the form opened. */
  fixedDay?: boolean;
}

// Days to choose with one tap, counted from today.
const NF_DAYS = [0, -1, -7, 1];
const ANY_DAYS = [0, -1, 1, 7];
const LATER_DAYS = [0, 1, 7];

const daysOf = (type: RecordType) => {
  if (activityKind(type) === 'nf') return NF_DAYS;
  return planOf(type).past ? ANY_DAYS : LATER_DAYS;
};

/** When it is, or was. */
export function PlanCard({ s, fixedDay = false }: PlanCardProps) {
  const { type, form, today, now, errorFor, set } = s;
  if (!type || !form) return null;
  const { day, time, end } = form;
  const plan = planOf(type);
  const isNf = activityKind(type) === 'nf';
  const isActivity = familyOfType(type) === 'activity';
  const words = planWords(type, form, today, now);
  return (
    <>
      <View>
        {!fixedDay && (
          <JalaliDateField value={day} onChange={(next) => set({ day: next })} quick={daysOf(type)} />
        )}
        <ErrorLine text={errorFor('day')} />
      </View>
      {isNf && (
        <View style={styles.choice}>
          {day === today && (
            <Segmented
              value={form.plan}
              options={[
                { id: false, label: 'انجام‌شده' },
                { id: true, label: 'برنامه امروز' },
              ]}
              onChange={(next) => set({ plan: next })}
            />
          )}
          <T v="small" muted>
            {effectivePlan(type, form, today)
              ? 'در برنامه ثبت می‌شود؛ پس از برگزاری، در صفحه آن «برگزار شد» را بزنید و گزارش آن را بنویسید.'
              : 'به‌عنوان انجام‌شده ثبت می‌شود و چیزی سنجیده نمی‌شود.'}
          </T>
        </View>
      )}
      {plan.time !== 'none' && (
        <TimesRow
          start={{
            label: words.time,
            value: time,
            error: errorFor('time'),
            onChange: (next) => set(next ? { time: next } : { time: '', end: '' }),
          }}
          end={
            plan.end_time && time
              ? {
                  label: words.end,
                  value: end,
                  error: errorFor('end_time'),
                  onChange: (next) => set({ end: next }),
                }
              : undefined
          }
        />
      )}
      {words.hint && (
        <T v="small" muted>
          {words.hint}
        </T>
      )}
      {isActivity && !placeShown(s) && (
        <Field
          label="مکان برگزاری (اختیاری)"
          maxLength={200}
          placeholder="نام و نشانی محل؛ مثلاً سالن کنفرانس بیمارستان"
          value={form.placeText}
          onChangeText={(text) => set({ placeText: text })}
        />
      )}
      {!isActivity && plan.time === 'none' && (
        <T v="small" muted>
          {`«${type.name}» ساعت ندارد؛ برای همه روز ثبت می‌شود.`}
        </T>
      )}
    </>
  );
}

const styles = StyleSheet.create({ choice: { gap: space.s2 } });
