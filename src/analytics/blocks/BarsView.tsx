import { BarList } from '@/core/charts';
import { Empty } from '@/core/status';
import { beginsLatin } from '@/core/text';
import { type BarsBlock, type BlockEnv, fmt, useOpenDrill } from '../context';

export function BarsView({ b, env }: { b: BarsBlock; env: BlockEnv }) {
  const openDrill = useOpenDrill(env.ctx, env.view);
  const { items, title, unit } = b;
  if (items.length === 0) return <Empty text="در این بازه موردی ثبت نشده است." />;
  const rows = items.map(({ key, label, value }) => ({
    key,
    label,
    value,
    text: fmt(unit === 'rial' ? 'rial' : 'count', value),
    ltr: beginsLatin(label),
  }));
  const open = (key: string) =>
    openDrill(
      { metric: 'objections', category: key },
      `اعتراض: ${items.find((item) => item.key === key)?.label ?? ''}`,
    );
  return (
    <BarList
      rows={rows}
      onPress={b.drill === 'objections' ? open : undefined}
      accessibilityLabel={`${title}: ${rows.map(({ label, text }) => `${label} ${text}`).join('، ')}`}
    />
  );
}
