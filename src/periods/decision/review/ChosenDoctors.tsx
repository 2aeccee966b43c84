import { StyleSheet, View } from 'react-native';
import { Card, CardHeader } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { GradeBadge } from '@/periods/cards';
import type { PeriodSelection, SelectionDoctor } from '@/periods/model';
import { DoctorProgress, DoctorTitle, FilteredList, useChosen, useDoctorFilter } from '@/periods/selection';

const hasChange = ({ change }: SelectionDoctor) => !!change;

/** The doctors whom a rep has chosen, for the manager to look through. */
export function ChosenDoctors({ d }: { d: PeriodSelection }) {
  const { c } = useTheme();
  const changed = d.doctors.filter(hasChange).length;
  const chips = changed > 0 ? [{ id: 'changed', label: 'درخواست‌های تغییر', n: changed }] : [];
  const [chosen, toggle] = useChosen(chips.map(({ id }) => id));
  const f = useDoctorFilter(d.doctors, chosen ? hasChange : undefined);
  return (
    <Card>
      <CardHeader title="پزشکان انتخاب‌شده" n={d.counts.n} />
      {d.doctors.length > 0 ? (
        <FilteredList
          f={f}
          size={d.doctors.length}
          chips={chips}
          chosen={chosen}
          toggle={toggle}
          row={(row, last) => (
            <View
              key={row.cid}
              style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}
            >
              <GradeBadge grade={row.grade} kol={row.kol} />
              <DoctorTitle
                d={row}
                end={!!row.change && <Badge tone="amber" label={row.change_fa || 'تغییر'} />}
              />
              <DoctorProgress d={row} />
            </View>
          )}
        />
      ) : (
        <T muted>پزشکی انتخاب نشده است.</T>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space.s2,
    paddingVertical: space.s3,
  },
});
