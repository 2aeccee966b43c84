import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { catColor, Legend, ROWS_WIDE, rowLabelW } from '@/core/charts';
import { Button, Toggle } from '@/core/controls';
import { fa } from '@/core/format';
import { useWidth } from '@/core/layout';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type BlockEnv, dec, type ScorecardBlock } from '../context';
import { ScoreRow } from './ScoreRow';
import { WeightsSheet } from './WeightsSheet';

interface ScorecardProps extends Pick<BlockEnv, 'meta' | 'set' | 'source' | 'openRep'> {
  b: ScorecardBlock;
}

/** The reps by their score. */
export function Scorecard({ b, meta, set, source, openRep }: ScorecardProps) {
  const { c } = useTheme();
  const [width, onLayout] = useWidth();
  const [expanded, setExpanded] = useState<string>();
  const [withIdle, setWithIdle] = useState(false);
  const [weighing, setWeighing] = useState(false);
  const components = Object.entries(b.components);
  const idle = b.rows.filter((row) => row.idle).length;
  const rows = withIdle ? b.rows : b.rows.filter((row) => !row.idle);

  return (
    <View style={styles.box}>
      <Legend
        items={components.map(([key, { label, mock }], at) => {
          const weight = b.used[key];
          const text = weight === undefined ? `${label} (کنار گذاشته)` : `${label} ${dec(weight)}٪`;
          return {
            label: mock ? `${text} · نمایشی` : text,
            color: catColor(c, at),
            opacity: weight === undefined ? 0.2 : mock ? 0.45 : 1,
          };
        })}
      />
      {components.some(([, { mock }]) => mock) && (
        <Toggle
          label="بدون داده نمایشی"
          hint="نسخه‌نویسی و توسعه بازار (داده نمایشی) کنار گذاشته شوند و وزن بقیه به ۱۰۰ برسد."
          value={b.include_mock === false}
          onChange={(without) => set({ mock: without ? '0' : undefined })}
        />
      )}
      {meta.can_weights && (
        <View style={styles.start}>
          <Button small icon="tune-variant" title="تنظیم وزن‌ها" onPress={() => setWeighing(true)} />
        </View>
      )}
      <View onLayout={onLayout}>
        {width > 0 &&
          rows.map((row, at) => {
            const id = String(row.rep.id);
            return (
              <ScoreRow
                key={id}
                row={row}
                b={b}
                expanded={expanded === id}
                last={at === rows.length - 1}
                wide={width >= ROWS_WIDE}
                nameWidth={rowLabelW(width)}
                onPress={() => setExpanded(expanded === id ? undefined : id)}
                openRep={openRep}
              />
            );
          })}
      </View>
      {idle > 0 && (
        <Press
          role="button"
          aria-expanded={withIdle}
          onPress={() => setWithIdle(!withIdle)}
          style={styles.idle}
        >
          <Icon name="account-clock-outline" size={18} color={c.amber} />
          <T v="small" color={c.amber} style={styles.idleText}>
            {`${fa(idle)} مدرپ بدون ویزیت و برنامه در این بازه`}
          </T>
          <Icon name={withIdle ? 'chevron-up' : 'chevron-down'} size={18} color={c.amber} />
        </Press>
      )}
      <T v="xs" muted>
        {`طول نوار امتیاز کل از ۱۰۰ است و هر تکه سهم یک جزء در آن؛ ردیف را بزنید تا اجزا را ببینید.${
          b.rows.some((row) => row.low_sample)
            ? ' «نمونه کم»: ویزیت یا پزشک هدف آنقدر کم است که امتیاز گویا نیست؛ این مدرپ‌ها پس از بقیه رتبه گرفته‌اند.'
            : ''
        }`}
      </T>
      <WeightsSheet open={weighing} onClose={() => setWeighing(false)} b={b} source={source} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s3 },
  start: { alignSelf: 'flex-start' },
  idle: { flexDirection: 'row', alignItems: 'center', gap: space.s2, minHeight: space.tap },
  idleText: { flex: 1 },
});
