import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button, TextLink } from '@/core/controls';
import { Disclosure } from '@/core/folding';
import { fa, num, pct } from '@/core/format';
import { Meter, toneColor } from '@/core/kpi';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { useConfirm } from '@/core/prompts';
import { rows } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { MonthBlock } from '@/day/CalendarData';
import { coverageLevel, type MonthWork, PER_DAY, type PlanOps, planNoun } from '@/day/plans';
import { ProductCoverage } from '@/periods/cards';
import { wholeSummary } from '../wholeSummary';
import { explanation, visitsLeft } from './explanation';
import { RankTable } from './RankTable';

interface FillCardProps {
  month: MonthBlock;
  ops: PlanOps;
  /** The plan can still be filled in one step. */
  canFill: boolean;
  /** What is being done to the plan. */
  work: MonthWork | undefined;
}

/** So many of the missing doctors show at first. */
const SOME = 6;

/** The first step: are the visits that the doctors need in the plan? */
export function FillCard({ month, ops, canFill, work }: FillCardProps) {
  const { c } = useTheme();
  const confirm = useConfirm();
  const summary = wholeSummary(month);
  const { coverage } = summary;
  const noun = planNoun(month);
  const title = `برنامه‌ریزی خودکار ${noun}`;
  const tone = coverageLevel(coverage);
  const missing = rows(summary.missing);
  const products = rows(summary.by_product);
  const [showsAll, setShowsAll] = useState(false);
  const isLong = missing.length > SOME + 2;

  const fill = async () => {
    const left = visitsLeft(summary);
    const what = left > 0 ? `تا ${num(left)} ویزیت لازم` : 'ویزیت‌های لازم';
    const told = ops.rep === null ? '' : ' به مدرپ اعلان می‌رود.';
    const text = `${what} در روز‌های کاری باقی‌مانده این ${noun} پخش می‌شود (تا ${fa(PER_DAY)} ویزیت در روز، هر روز در یک شهر). برنامه‌های فعلی می‌مانند.${told}`;
    if (await confirm(title, text, 'برنامه‌ریزی', 'primary')) void ops.run(ops.autoMonth, month.key);
  };

  return (
    <Card>
      <Row>
        <T v="title" role="heading" style={styles.grow}>
          {`${fa(1)}. پر کردن برنامه`}
        </T>
        <T v="title" color={toneColor(c, tone)}>
          {pct(coverage)}
        </T>
      </Row>
      <Meter frac={coverage} tone={tone} />
      <T>{explanation(summary, noun)}</T>
      {canFill && (
        <>
          <Button
            icon="lightning-bolt"
            title={title}
            kind={tone === 'ok' ? 'default' : 'primary'}
            busy={work === 'fill'}
            disabled={!!work}
            onPress={fill}
          />
          <T v="small" muted>
            {`ویزیت پزشکان هدفی که کم دارند در روز‌های کاری باقی‌مانده پخش می‌شود (تا ${fa(PER_DAY)} ویزیت در روز، در روز‌های مطب پزشک). برنامه‌های فعلی دست نمی‌خورد و هر مورد بعداً قابل جابه‌جایی یا لغو است.`}
          </T>
        </>
      )}
      {missing.length > 0 && (
        <>
          <T v="small" color={c.red}>
            {`${fa(missing.length)} پزشک مهم (KOL، A+، A) هنوز در برنامه نیست:`}
          </T>
          <Row wrap>
            {(isLong && !showsAll ? missing.slice(0, SOME) : missing).map(({ id, name, badge, rank }) => (
              <Press
                key={id}
                role="link"
                hitSlop={8}
                style={styles.doctor}
                onPress={() => openPage(`/customer/doctor/${id}`)}
              >
                <Badge tone="red" label={[name, badge || rank].filter(Boolean).join(' ')} />
              </Press>
            ))}
          </Row>
          {isLong && (
            <TextLink
              label={showsAll ? 'بستن' : `همه (${fa(missing.length)})`}
              onPress={() => setShowsAll(!showsAll)}
            />
          )}
        </>
      )}
      <Disclosure summary="به تفکیک رتبه">
        <RankTable ranks={summary.by_rank} />
      </Disclosure>
      {products.length > 0 && (
        <Disclosure summary="ارائه به تفکیک محصول">
          <ProductCoverage
            rows={products}
            word="در برنامه"
            note="هر محصول به اندازه گرید پزشک در همان محصول؛ هر ویزیت برنامه‌ریزی‌شده ارائه محصولات لاین شمرده می‌شود."
          />
        </Disclosure>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  grow: { flex: 1 },
  doctor: { minHeight: 28, maxWidth: '100%', justifyContent: 'center' },
});
