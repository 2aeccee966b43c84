import { View } from 'react-native';
import { DotPlot } from '@/core/charts';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type BlockEnv, type DotsBlock, type Figure, useOpenDrill } from '../context';

const FEW = 5;

const whole = (value: Figure) => (value == null ? '—' : fa(Math.round(value)));

export function DotsView({ b, env }: { b: DotsBlock; env: BlockEnv }) {
  const openDrill = useOpenDrill(env.ctx, env.view);
  const { title, drill, value_label, ref_label } = b;
  const n = b.n ?? 0;
  const rows = b.items.filter(({ value, ref }) => value != null || ref != null);
  if (rows.length === 0) return <Empty text="در این بازه ارزیابی نهایی‌شده‌ای نیست." />;
  return (
    <View style={{ gap: space.s2 }}>
      <Row wrap>
        <T v="xs" muted>
          {`${fa(n)} ارزیابی در این بازه`}
        </T>
        {n < FEW && <Badge label="نمونه کم" tone="amber" />}
        {drill && n > 0 && (
          <T v="xs" muted>
            · هر بعد را بزنید تا ارزیابی‌ها به ترتیب امتیاز آن بیاید
          </T>
        )}
      </Row>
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
