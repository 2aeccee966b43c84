import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { jdate, num, pct } from '@/core/format';
import { toneColor } from '@/core/kpi';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { PaceBar, paceTone, SelectionBadge } from '@/periods/cards';
import type { PeriodRepRow } from './PeriodsAdmin';

interface RepRowProps {
  r: PeriodRepRow;
  /** The rep's selection, when it waits for the viewer's decision. */
  sid?: number;
  last: boolean;
}

/** How a rep's selection stands, and how far its visits are. */
export function RepRow({ r, sid, last }: RepRowProps) {
  const { c } = useTheme();
  const tone = paceTone(r);
  const facts = [
    r.rep.area,
    `${num(r.doctors)} پزشک`,
    r.submitted_at && `ارسال ${jdate(r.submitted_at)}`,
  ].filter(Boolean);
  return (
    <View style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <Row>
        <View style={styles.grow}>
          <T numberOfLines={2}>{r.rep.name}</T>
          <T v="small" muted>
            {facts.join(' | ')}
          </T>
        </View>
        <SelectionBadge status={r.status} label={r.status_fa} />
      </Row>
      {r.need > 0 && (
        <>
          <Row>
            <T v="small" muted style={styles.grow}>
              {`${num(r.done)} از ${num(r.need)} ویزیت | ${num(r.full)} پزشک کامل${r.in_force === false ? ' | پیش‌نمایش، تأییدنشده' : ''}`}
            </T>
            <T v="small" bold color={toneColor(c, tone)}>
              {pct(r.rate)}
            </T>
          </Row>
          <PaceBar frac={r.rate} expected={r.expected / r.need} tone={tone} />
        </>
      )}
      {sid !== undefined && (
        <Row>
          <Button
            small
            kind="ghost"
            icon="clipboard-check-outline"
            title="بازبینی و تصمیم"
            onPress={() => openPage({ pathname: '/selection/[sid]', params: { sid } })}
          />
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6, paddingVertical: space.s3 },
  grow: { flex: 1 },
});
