import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, rankStr, satIndex, WEEK_FA } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { rows } from '@/core/reads';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { OverdueDoctor, RepPageData } from './RepPageData';
import type { PlanNext } from './usePlanNext';

/** As many days without a visit stand for none ever. */
const NEVER = 999;

const gapText = ({ gap }: OverdueDoctor) =>
  gap != null && gap < NEVER ? `${fa(gap)} روز از آخرین ویزیت` : 'بدون ویزیت';

/** The doctors who are behind, each to be put into the rep's plan. */
export function Overdue({ data, planNext }: { data: RepPageData; planNext: PlanNext }) {
  const { r, overdue } = data;
  const doctors = rows(data.plan);
  return (
    <Card>
      <CardHeader
        title="عقب‌افتاده از برنامه"
        n={overdue}
        more="تقویم مدرپ"
        href={r.active ? { pathname: '/calendar', params: { rep: String(r.id) } } : undefined}
      />
      {doctors.length === 0 && <Empty icon="check-circle-outline" text="پزشک عقب‌افتاده‌ای ندارد." />}
      {doctors.map((doctor, at) => (
        <ListRow
          key={doctor.id}
          title={doctor.title}
          meta={<Meta of={doctor} />}
          href={{ pathname: '/customer/[ctype]/[cid]', params: { ctype: 'doctor', cid: doctor.id } }}
          end={<PlanButton doctor={doctor} planNext={planNext} />}
          last={at === doctors.length - 1}
        />
      ))}
    </Card>
  );
}

function Meta({ of }: { of: OverdueDoctor }) {
  const ranks = rankStr(of);
  return (
    <View style={styles.meta}>
      {ranks !== '' && (
        <T v="xs" muted ltr numberOfLines={1}>
          {ranks}
        </T>
      )}
      <T v="small" muted>
        {[of.specialty_fa, gapText(of)].filter(Boolean).join(' | ')}
      </T>
    </View>
  );
}

function PlanButton({ doctor, planNext }: { doctor: OverdueDoctor; planNext: PlanNext }) {
  const day = planNext.dayOf(doctor);
  if (day) return <Badge tone="green" label={`در برنامه ${WEEK_FA[satIndex(day)]}`} />;
  return (
    <Button
      small
      icon="calendar-plus"
      title="افزودن به برنامه"
      busy={planNext.isAdding(doctor)}
      onPress={() => planNext.ask(doctor)}
    />
  );
}

const styles = StyleSheet.create({ meta: { gap: space.s1 } });
