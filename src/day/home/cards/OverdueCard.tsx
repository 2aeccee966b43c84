import { StyleSheet, View } from 'react-native';
import { Ranks } from '@/core/badges';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { refOf } from '@/services/customers';
import type { MadeVisit } from '@/visits/drafts';
import { DraftBadge } from '@/visits/drafts/screen';
import type { GradedDoctor } from '../RepHome';

const SHOWN = 5;
const NEVER = 999;

interface OverdueCardProps {
  rows: readonly GradedDoctor[];
  /** There may be more than are listed. */
  total: number;
  /** Visits that the home doesn't know yet. */
  made: readonly MadeVisit[];
}

/** Doctors who weren't visited as often as they should be. */
export function OverdueCard({ rows, total, made }: OverdueCardProps) {
  const shown = rows.slice(0, SHOWN);
  return (
    <Card>
      <CardHeader title="عقب‌افتاده از فرکانس" n={total} href="/rep/calendar" more="پیشنهاد‌ها" />
      {shown.length === 0 && <Empty icon="check-all" text="پزشک عقب‌افتاده‌ای ندارید." />}
      {shown.map((doctor, at) => {
        const { id, title, specialty_fa, gap, due_days } = doctor;
        const visit = made.find(({ customer }) => customer === refOf('doctor', id));
        const last = gap < NEVER ? `${fa(gap)} روز پیش` : 'بدون ویزیت';
        return (
          <ListRow
            key={id}
            href={`/customer/doctor/${id}`}
            last={at === shown.length - 1}
            title={title}
            meta={
              <View style={styles.meta}>
                <T v="small" muted>
                  {[specialty_fa, `${last} (هر ${fa(due_days)} روز)`].filter(Boolean).join(' | ')}
                </T>
                <Ranks d={doctor} />
              </View>
            }
            end={
              visit ? (
                <DraftBadge state={visit.state} />
              ) : (
                <Button small title="ویزیت" onPress={() => openPage(`/rep/new?customer=doctor:${id}`)} />
              )
            }
          />
        );
      })}
    </Card>
  );
}

const styles = StyleSheet.create({ meta: { gap: space.s1 } });
