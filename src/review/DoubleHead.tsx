import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa, hm, jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { Visit } from './visit/types';

interface DoubleHeadProps {
  v: Visit;
  /** What the companion is asked. */
  ask: string;
  children?: ReactNode;
}

/** Tells a companion whose double visit waits for them. */
export function DoubleHead({ v, ask, children }: DoubleHeadProps) {
  const { c } = useTheme();
  const when = `${jdate(v.checkin, true)} ${hm(v.checkin)}`;
  return (
    <Row style={styles.top}>
      <Icon name="account-multiple-check-outline" color={c.amber} />
      <View style={styles.text}>
        <T>
          <T bold>{v.rep?.name || fa(v.rep_id)}</T>
          {` این ویزیت ${v.customer?.title ?? ''} را دابل ویزیت با شما ثبت کرده است (${when}). ${ask}`}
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
