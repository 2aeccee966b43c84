import { StackBar100 } from '@/core/charts';
import { TextLink } from '@/core/controls';
import { fa } from '@/core/format';
import { Empty } from '@/core/status';
import { beginsLatin } from '@/core/text';
import { type BlockEnv, type StackBlock, useOpenDrill } from '../context';

const NO_PRODUCT = 'بدون محصول';

export function StackView({ b, env }: { b: StackBlock; env: BlockEnv }) {
  const openDrill = useOpenDrill(env.ctx, env.view);
  const { keys, items, title } = b;
  if (items.length === 0) return <Empty text="در این بازه اعتراضی ثبت نشده است." />;
  return (
    <StackBar100
      keys={keys}
      rows={items.map((item) => ({ ...item, ltr: beginsLatin(item.label) }))}
      otherLabel="بدون دسته"
      detail={({ label }) =>
        label !== NO_PRODUCT && (
          <TextLink
            label="ویزیت‌های دارای اعتراض این محصول ←"
            onPress={() => openDrill({ metric: 'objections', product: label }, `اعتراض‌های ویزیت‌های ${label}`)}
          />
        )
      }
      accessibilityLabel={`${title}؛ ${fa(items.length)} محصول، هر ردیف سهم دسته‌های اعتراض`}
    />
  );
}
