import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { ago } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { titleOf } from '@/services/customers';
import type { DoctorRow } from './DoctorRow';

interface DoctorTitleProps {
  d: DoctorRow;
  end?: ReactNode;
}

/** A doctor's name, which opens the doctor's page, and a line about the doctor. */
export function DoctorTitle({ d, end }: DoctorTitleProps) {
  const { c } = useTheme();
  const today = useToday();
  const what = [d.specialty, d.city].filter(Boolean).join(' · ');
  const last = d.last_visit ? `آخرین ویزیت ${ago(d.last_visit.slice(0, 10), today)}` : 'بدون ویزیت';
  return (
    <View style={styles.texts}>
      <Row>
        <Press
          role="link"
          hitSlop={10}
          onPress={() =>
            openPage({ pathname: '/customer/[ctype]/[cid]', params: { ctype: 'doctor', cid: d.cid } })
          }
          style={styles.link}
        >
          <T color={c.blue} numberOfLines={2}>
            {titleOf({ ctype: 'doctor', name: d.name })}
          </T>
        </Press>
        {end}
      </Row>
      <T v="small" muted numberOfLines={1}>
        {[what, last].filter(Boolean).join(' | ')}
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  // in a row that wraps, what stands after it goes below before the name gets too short
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 170, minWidth: 0 },
  link: { flexShrink: 1 },
});
