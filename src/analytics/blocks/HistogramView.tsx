import { Histogram, sum } from '@/core/charts';
import { fa, num } from '@/core/format';
import { Empty } from '@/core/status';
import { type BlockEnv, type HistogramBlock, useOpenDrill } from '../context';

export function HistogramView({ b, env }: { b: HistogramBlock; env: BlockEnv }) {
  const openDrill = useOpenDrill(env.ctx, env.view);
  const { values, drill, title } = b;
  if (sum(values) === 0) return <Empty text="پزشک هدفی در این دامنه نیست." />;
  const labels = b.labels.map(fa);
  return (
    <Histogram
      labels={labels}
      values={values}
      height={110}
      unit="پزشک"
      axisLabel="تعداد ویزیت در بازه"
      emphasis={labels[0] === '۰' ? [0] : []}
      onPress={
        drill
          ? (bucket) => openDrill({ metric: drill, bucket }, `پزشکان هدف با ${labels[bucket]} ویزیت در بازه`)
          : undefined
      }
      accessibilityLabel={`${title}: ${labels.map((label, at) => `${label} ویزیت ${num(values[at])} پزشک`).join('، ')}`}
    />
  );
}
