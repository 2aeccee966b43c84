import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa, when } from '@/core/format';
import { Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { DoubleVisit } from './DoubleVisit';

interface DoubleHeadProps {
  v: DoubleVisit['v'];
  /** What the companion is asked. */
  ask: string;
  children?: ReactNode;
}

/** Tells a companion whose double visit waits for them. */
export function DoubleHead({ v, ask, children }: DoubleHeadProps) {
  const { c } = useTheme();
  return (
    <Row style={styles.top}>
      <Icon name="account-multiple-check-outline" color={c.amber} />
      <View style={styles.text}>
        <T>
          <T bold>{v.rep?.name || fa(v.rep_id)}</T>
          {` این ویزیت ${v.customer?.title ?? ''} را دابل ویزیت با شما ثبت کرده است (${when(v.checkin, true)}). ${ask}`}
        </T>
        {children}
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'flex-start' },
  text: { flex: 1, gap: space.s2 },
});
