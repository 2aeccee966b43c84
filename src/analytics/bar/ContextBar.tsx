import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TextLink } from '@/core/controls';
import { fa, jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { figure } from '@/core/reads';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import {
  appliedKeys,
  type BiAnswerContext,
  type BiMeta,
  type BiParams,
  type BiView,
  ignoredKeys,
  type SetParams,
} from '../context';
import { CustomSheet } from './CustomSheet';
import { DateMenu } from './DateMenu';
import { FilterChip } from './FilterChip';
import { Filters } from './Filters';
import { Ignored } from './Ignored';

interface ContextBarProps {
  meta: BiMeta;
  p: BiParams;
  /** What the server has applied; only while the answer belongs to the view. */
  ctx: BiAnswerContext | undefined;
  view: BiView;
  set: SetParams;
}

/** On a smaller phone the period fills its line, and a divider would stand at its end without a neighbour. */
const ROOMY = 360;

const without = (keys: readonly string[]) => Object.fromEntries(keys.map((key) => [key, undefined]));

/** What the dashboard shows figures of. */
export function ContextBar({ meta, p, ctx, view, set }: ContextBarProps) {
  const { c } = useTheme();
  const { width, fontScale } = useWindowDimensions();
  const [custom, setCustom] = useState(false);
  const isRepView = view.id === 'rep' && meta.filters.reps.length > 1;
  const chips = (ctx?.chips ?? []).filter(({ key }) => !(isRepView && key === 'rep'));
  const own = chips.filter(({ key }) => p[key]);
  const ignored = ignoredKeys(p, view);
  return (
    <View style={styles.bar}>
      <Row wrap>
        <DateMenu meta={meta} p={p} set={set} onCustom={() => setCustom(true)} />
        {width >= ROOMY * fontScale && <View style={[styles.divider, { backgroundColor: c.line }]} />}
        <Filters meta={meta} p={p} ctx={ctx} view={view} set={set} />
      </Row>
      {chips.length > 0 && (
        <Row wrap>
          {chips
            .filter(({ key }) => !p[key])
            .map(({ key, label }) => (
              <FilterChip key={key} label={label} />
            ))}
          {own.map(({ key, label }) => (
            <FilterChip key={key} label={label} onRemove={() => set({ [key]: undefined })} />
          ))}
          {own.length > 0 && (
            <View>
              <TextLink
                label="پاک کردن همه"
                // where there is one rep alone, their chip shows on their own page too
                onPress={() => set(without([...appliedKeys(view), ...own.map(({ key }) => key)]))}
              />
            </View>
          )}
        </Row>
      )}
      {ctx && (
        <T v="xs" muted>
          {contextLine(ctx, isRepView)}
        </T>
      )}
      {ignored.length > 0 && <Ignored keys={ignored} clear={() => set(without(ignored))} />}
      <CustomSheet
        open={custom}
        onClose={() => setCustom(false)}
        from={p.from ?? ctx?.period?.start}
        to={p.to ?? ctx?.period?.end}
        set={set}
      />
    </View>
  );
}

const daysOf = (span: { start: string; end: string } | null | undefined) =>
  span?.start && span.end ? `${jdate(span.start)} تا ${jdate(span.end)}` : '';

/** The days that the figures cover, and whose they are. */
function contextLine(
  { period, compare, workdays, workdays_total, scope }: BiAnswerContext,
  isRepView: boolean,
) {
  const before = daysOf(compare);
  return [
    daysOf(period),
    figure(workdays_total) ? `${fa(workdays)} از ${fa(workdays_total)} روز کاری` : '',
    before && `مقایسه با ${before}`,
    isRepView ? '' : scope,
  ]
    .filter(Boolean)
    .join(' · ');
}

const styles = StyleSheet.create({
  bar: { gap: space.s2 },
  divider: { width: 1, height: 22 },
});
