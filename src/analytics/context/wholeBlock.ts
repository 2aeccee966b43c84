import { rows } from '@/core/reads';
import type { BiBlock } from './BiBlock';

const texts = (list: readonly (string | null)[] | null | undefined) => (list ?? []).map((text) => text ?? '');

/** The block with all that its kind should hold, each row with what can be drawn. */
export function wholeBlock(block: BiBlock): BiBlock {
  switch (block.kind) {
    case 'line':
      return {
        ...block,
        labels: texts(block.labels),
        series: rows(block.series).map((one) => ({
          ...one,
          name: one.name ?? '',
          values: one.values ?? [],
        })),
      };
    case 'histogram':
      return { ...block, labels: texts(block.labels), values: block.values ?? [] };
    case 'stack':
      return {
        ...block,
        keys: rows(block.keys),
        items: rows(block.items).map((one) => ({
          ...one,
          label: one.label ?? '',
          values: one.values ?? {},
        })),
      };
    case 'bars':
      return { ...block, items: labelled(block.items) };
    case 'bullets':
      return { ...block, items: labelled(block.items) };
    case 'dots':
      return { ...block, items: labelled(block.items) };
    case 'list':
      return { ...block, items: rows(block.items) };
    case 'scorecard':
      return {
        ...block,
        components: Object.fromEntries(
          Object.entries(block.components ?? {}).filter(([, component]) => component),
        ),
        used: block.used ?? {},
        weights: block.weights ?? {},
        rows: rows(block.rows)
          .filter(({ rep }) => rep?.id != null)
          .map((row) => ({
            ...row,
            contribution: row.contribution ?? {},
            components: row.components ?? {},
          })),
      };
    case 'product_table':
      return {
        ...block,
        rows: rows(block.rows).filter(({ product }) => product),
        mock_cols: rows(block.mock_cols),
      };
    case 'province_table':
      return {
        ...block,
        rows: rows(block.rows).filter(({ province }) => province),
        mock_cols: rows(block.mock_cols),
      };
    default:
      return block;
  }
}

const labelled = <Item extends { label: string }>(list: readonly Item[] | null | undefined): Item[] =>
  rows(list).map((one) => ({ ...one, label: one.label ?? '' }));
