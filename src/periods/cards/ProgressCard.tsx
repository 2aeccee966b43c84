import { StyleSheet } from 'react-native';
import { fa, num, pct } from '@/core/format';
import { toneColor } from '@/core/kpi';
import { Card, CardHeader, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { PeriodProgress } from '@/periods/model';
import { NotInForce } from './NotInForce';
import { PaceBar } from './PaceBar';
import { paceTone } from './paceTone';

interface ProgressCardProps {
  pr: PeriodProgress;
  title?: string;
}

/** The visits done of those that the selection needs, against what today asks for. */
export function ProgressCard({ pr, title = 'پیشرفت دوره' }: ProgressCardProps) {
  const { c } = useTheme();
  if (!pr.need)
    return (
      <Card>
        <CardHeader title={title} />
        <T muted>هنوز پزشکی در انتخاب تأییدشده نیست.</T>
      </Card>
    );
  const tone = paceTone(pr);
  const isPreview = pr.in_force === false;
  return (
    <Card>
      <CardHeader title={title} end={<PaceBadge isPreview={isPreview} isOnTrack={pr.on_track} />} />
      {isPreview && <NotInForce />}
      <Row style={styles.figures}>
        <T v="num" color={toneColor(c, tone)}>
          {pct(pr.rate)}
        </T>
        <T muted style={styles.shrink}>{`${num(pr.done)} از ${num(pr.need)} ویزیت لازم`}</T>
      </Row>
      <PaceBar frac={pr.rate} expected={pr.expected / pr.need} tone={tone} />
      <T v="small" muted>
        {`خط کوچک روی نوار: انتظار تا امروز، ${num(pr.expected)} ویزیت (${pct(pr.elapsed)} دوره گذشته)`}
      </T>
      <T v="small">
        {`${fa(pr.full)} پزشک کامل | ${fa(pr.seen)} از ${fa(pr.doctors)} پزشک دست‌کم یک بار ویزیت شده`}
      </T>
      <T v="small" muted>
        ویزیت اضافه یک پزشک کمبود پزشک دیگر را جبران نمی‌کند.
      </T>
    </Card>
  );
}

function PaceBadge({ isPreview, isOnTrack }: { isPreview: boolean; isOnTrack: boolean }) {
  if (isPreview) return <Badge label="پیش‌نمایش" />;
  return isOnTrack ? <Badge label="طبق برنامه" tone="green" /> : <Badge label="عقب از برنامه" tone="amber" />;
}

const styles = StyleSheet.create({
  figures: { alignItems: 'baseline' },
  shrink: { flexShrink: 1 },
});
