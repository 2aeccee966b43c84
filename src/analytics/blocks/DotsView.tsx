import { View } from 'react-native';
import { DotPlot } from '@/core/charts';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type BiFigure, type BlockEnv, type DotsBlock, useOpenDrill } from '../context';

const FEW = 5;

const whole = (value: BiFigure) => (value == null ? '—' : fa(Math.round(value)));

export function DotsView({ b, env }: { b: DotsBlock; env: BlockEnv }) {
  const openDrill = useOpenDrill(env.ctx, env.view);
  const { title, drill, value_label, ref_label } = b;
  const n = b.n ?? 0;
  const rows = b.items.filter(({ value, ref }) => value != null || ref != null);
  if (rows.length === 0) return <Empty text="در این بازه ارزیابی نهایی‌شده‌ای نیست." />;
  const count = `${fa(n)} ارزیابی در این بازه`;
  const hint = drill && n > 0 && 'هر بعد را بزنید تا ارزیابی‌ها به ترتیب امتیاز آن بیاید';
  return (
    <View style={{ gap: space.s2 }}>
      {n < FEW ? (
        <>
          <Row wrap>
            <T v="xs" muted>
              {count}
            </T>
            <Badge label="نمونه کم" tone="amber" />
          </Row>
          {hint && (
            <T v="xs" muted>
              {hint}
            </T>
          )}
        </>
      ) : (
        <T v="xs" muted>
          {hint ? `${count} · ${hint}` : count}
        </T>
      )}
      <DotPlot
        rows={rows}
        valueLabel={value_label}
        refLabel={ref_label}
        max={100}
        onPress={drill ? (label) => openDrill({ metric: drill, dim: label }, `بعد: ${label}`) : undefined}
        accessibilityLabel={`${title}: ${rows
          .map(({ label, value, ref }) => `${label} ${whole(value)}، ${ref_label} ${whole(ref)}`)
          .join('؛ ')}`}
      />
    </View>
  );
}
