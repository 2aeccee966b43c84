import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { num, pct } from '@/core/format';
import { Meter } from '@/core/kpi';
import { Card, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { GradingRound } from './GradingRound';
import { Dates, ReadOnlyWhy, RepList } from './RoundParts';
import { shareOf, shareTone, slowestFirst } from './roundRules';

interface OpenRoundProps {
  r: GradingRound;
  canEdit: boolean;
  busy: boolean;
  onClose: () => unknown;
}

/** The round in which reps grade now. */
export function OpenRound({ r, canEdit, busy, onClose }: OpenRoundProps) {
  const { c } = useTheme();
  const share = shareOf(r);
  return (
    <Card>
      <Row>
        <Icon name="star-check-outline" color={c.green} />
        <T v="title" role="heading" style={styles.grow}>
          {r.title}
        </T>
        <Badge tone="green" label="باز" />
      </Row>
      <Dates r={r} />
      <Row>
        <T v="small" style={styles.grow}>
          {`${num(r.graded)} از ${num(r.targets)} پزشک فهرست گرید (هدف‌ها و انتخاب دوره) گرید شد`}
        </T>
        <T bold>{pct(share)}</T>
      </Row>
      <Meter frac={share} tone={shareTone(share)} />
      {r.reps?.length ? (
        <>
          <T v="label">پیشرفت مدرپ‌ها</T>
          <RepList reps={slowestFirst(r.reps)} />
        </>
      ) : (
        <T v="small" muted>
          مدرپی با پزشک هدف در این دوره نیست.
        </T>
      )}
      {canEdit && r.can_close !== false ? (
        <Button kind="danger" icon="lock-outline" title="بستن دوره" busy={busy} onPress={onClose} />
      ) : (
        <ReadOnlyWhy r={r} verb="بستن" />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ grow: { flex: 1 } });
