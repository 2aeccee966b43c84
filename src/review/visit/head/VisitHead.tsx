import { StyleSheet, View } from 'react-native';
import { Ranks, SourceBadge, ValidBadge } from '@/core/badges';
import { TextLink } from '@/core/controls';
import { fa, when } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { isBuiltin } from '@/records/definitions';
import { TypeBadge } from '@/records/looks';
import { AutoBlock } from '@/review/automatic';
import type { Visit, VisitDetail } from '@/review/VisitDetail';
import { useUser } from '@/services/session';
import { HeadFacts } from './HeadFacts';
import { offlineLine } from './offlineLine';

/** Who was visited, when and by whom, how it stands, and the report in short. */
export function VisitHead({ d }: { d: VisitDetail }) {
  const { c } = useTheme();
  const isManager = useUser().role !== 'rep';
  const { v } = d;
  const auto = d.auto ?? v.auto;
  const { ctype, cid, customer, checkin } = v;
  const waited = offlineLine(v);
  const toCustomer = () => openPage({ pathname: '/customer/[ctype]/[cid]', params: { ctype, cid } });
  return (
    <Card>
      <View style={styles.column}>
        <Press role="link" onPress={toCustomer} style={styles.name}>
          <T v="h2">{customer?.title || `ویزیت #${fa(v.id)}`}</T>
        </Press>
        <T v="small" muted>
          {`ویزیت #${fa(v.id)} | ${when(checkin, true)} | ${v.rep?.name || fa(v.rep_id)}`}
        </T>
        {waited && (
          <T v="small" color={c.amber}>
            {waited}
          </T>
        )}
      </View>
      <HeadBadges v={v} />
      <Row>
        <Row wrap style={styles.kind}>
          <T v="small" muted style={styles.shrink}>
            {ctype === 'doctor' ? customer?.specialty_fa : customer?.kind_fa}
          </T>
          {ctype === 'doctor' && customer && <Ranks d={customer} />}
        </Row>
        <TextLink label="پرونده مشتری ←" onPress={toCustomer} />
      </Row>
      <HeadFacts d={d} />
      {auto && <AutoBlock a={auto} manager={isManager} />}
    </Card>
  );
}

const HeadBadges = ({ v }: { v: Visit }) => (
  <Row wrap gap={space.s1}>
    <ValidBadge v={v} />
    <SourceBadge s={v.source} />
    {v.imported && v.source !== 'dormilan' && <Badge label="سابقه کیوس" />}
    {v.late && <Badge tone="amber" label="ثبت با تأخیر" />}
    {v.trust === 'mocked' && <Badge tone="red" label="موقعیت ساختگی" />}
    {v.of && !isBuiltin(v.of) && <TypeBadge of={v.of} />}
  </Row>
);

const styles = StyleSheet.create({
  column: { gap: space.s1 },
  // easy to hit, though one line is lower than a finger
  name: { paddingVertical: 7, marginVertical: -7 },
  kind: { flex: 1 },
  shrink: { flexShrink: 1 },
});
