import { StyleSheet, View } from 'react-native';
import { path } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { type Typed, useNewest } from '@/core/newest';
import { readNewest, rows } from '@/core/reads';
import { T } from '@/core/text';
import type { LineData } from './LineData';
import { capacityText, plainTexts, readCapacity } from './lineNumbers';
import type { SendLine } from './useLineSave';

interface CapacityCardProps {
  data: LineData;
  /** The line is the viewer's no more. */
  isOver: boolean;
  typed: Typed<{ t_visits: string }>;
  busy: boolean;
  send: SendLine;
}

/** What each rep of the line can do in a month. */
export function CapacityCard({ data, isOver, typed, busy, send }: CapacityCardProps) {
  const text = typed.form.t_visits;
  const lay = useNewest(capacityText(data), { t_visits: 'ظرفیت ماهانه ویزیت' });
  const save = async () => {
    const now = await readNewest<LineData>(path('admin', 'lines', data.line.id));
    const laid = lay(plainTexts(typed.changed), capacityText(now), typed.known);
    return { t_visits: readCapacity(laid.t_visits) ?? null };
  };
  const own = rows(data.reps).filter(({ active, t_own }) => active && t_own).length;
  const value = readCapacity(text);
  return (
    <Card>
      <CardHeader title="ظرفیت ماهانه ویزیت" />
      <T v="small" muted>
        {`ویزیت‌هایی که هر مدرپ این لاین در ماه می‌تواند انجام دهد. خالی یعنی پیش‌فرض شرکت (${fa(data.company_target)}). مدرپی که ظرفیت خودش را دارد (از صفحه مدرپ) همان را نگه می‌دارد${own > 0 ? `؛ اکنون ${fa(own)} مدرپ` : ''}.`}
      </T>
      <T v="xs" muted>
        هدف ویزیت هر مدرپ از فهرست پزشکان او به دست می‌آید (ویزیت لازم هر گرید)؛ این عدد ظرفیت است: انتخاب
        پزشکان دوره با آن سنجیده می‌شود، و برای مدرپی که فهرستش ویزیتی لازم ندارد (مثلاً لاین داروخانه یا مدرپ
        تازه) هدف همین است.
      </T>
      <Row style={styles.row}>
        <View style={styles.field}>
          <Field
            aria-label="ظرفیت ماهانه ویزیت"
            keyboardType="number-pad"
            maxLength={4}
            placeholder={fa(data.company_target)}
            value={fa(text)}
            error={value === undefined ? 'عددی بین ۰ و ۱۰۰۰' : null}
            onChangeText={(t_visits) => typed.set({ t_visits })}
          />
        </View>
        <Button
          kind="primary"
          title="ذخیره"
          busy={busy}
          disabled={isOver || value === undefined}
          onPress={() => send(save)}
        />
      </Row>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start' },
  field: { flex: 1, maxWidth: 220 },
});
