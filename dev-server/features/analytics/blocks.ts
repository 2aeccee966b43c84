/*
 * Decides which blocks a page has and in what order, by the view of its scope. The blocks are
 * built elsewhere from that same scope; only the scorecard also needs the weights, and the array
 * order is the order sent to the page.
 */
import type { BiBlock } from '@/analytics/context/BiBlock';
import {
  dimensions,
  frequency,
  messages,
  objectionShares,
  objections,
  productSales,
  salesTrend,
  trend,
  unvisited,
} from './charts';
import type { Scope } from './scope';
import type { Weights } from './score';
import { productTable, provinceTable, scorecard } from './tables';

/** Of a kind that phones don't know yet: they show what they can of it. */
const newer = {
  id: 'flow',
  kind: 'flow',
  title: 'مسیر دارو تا بیمار',
  note: 'این نمودار با نسخه بعدی برنامه می‌آید.',
} as unknown as BiBlock;

/** What stands under the tiles of each page. */
export function blocksOf(scope: Scope, weights: Weights, withMock: boolean): BiBlock[] {
  switch (scope.view) {
    case 'team':
      // Without mock figures the product sales are dropped from this page, and the scorecard is
      // told to do without them as well.
      return [
        scorecard(scope, weights, withMock),
        trend(scope),
        frequency(scope),
        objections(scope),
        unvisited(scope),
        dimensions(scope),
        ...(withMock ? [productSales(scope)] : []),
      ];
    case 'rep':
      return [trend(scope), frequency(scope), unvisited(scope), dimensions(scope), objections(scope)];
    case 'product':
      return [productTable(scope), objectionShares(scope), messages(scope), productSales(scope)];
    default:
      // Any view not named above lands here. The last block needs its cast because its kind isn't
      // one that BiBlock knows.
      return [provinceTable(scope), trend(scope), salesTrend(scope), newer];
  }
}
