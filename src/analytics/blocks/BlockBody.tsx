import { Empty } from '@/core/status';
import type { BiBlock, BlockEnv } from '../context';
import { ProductTable, ProvinceTable, Scorecard } from '../ranking';
import { BarsView } from './BarsView';
import { BulletsView } from './BulletsView';
import { DotsView } from './DotsView';
import { HistogramView } from './HistogramView';
import { LineView } from './LineView';
import { ListView } from './ListView';
import { StackView } from './StackView';

interface BlockProps {
  b: BiBlock;
  env: BlockEnv;
}

/** A kind that this build doesn't know has no body. */
export function BlockBody({ b, env }: BlockProps) {
  switch (b.kind) {
    case 'line':
      return <LineView b={b} env={env} />;
    case 'histogram':
      return <HistogramView b={b} env={env} />;
    case 'bars':
      return <BarsView b={b} env={env} />;
    case 'stack':
      return <StackView b={b} env={env} />;
    case 'bullets':
      return <BulletsView b={b} />;
    case 'dots':
      return <DotsView b={b} env={env} />;
    case 'list':
      return <ListView b={b} />;
    case 'scorecard':
      if (b.rows.length === 0) return <Empty text="مدرپی در این دامنه نیست." />;
      return <Scorecard b={b} {...env} />;
    case 'product_table':
      if (b.rows.length === 0) return <Empty text="در این بازه ویزیتی با محصول ثبت نشده است." />;
      return <ProductTable b={b} set={env.set} />;
    case 'province_table':
      if (b.rows.length === 0) return <Empty text="داده‌ای نیست." />;
      return <ProvinceTable b={b} set={env.set} />;
    default:
      return null;
  }
}
