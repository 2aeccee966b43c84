import { allFigures, figure, rows, withFigures } from '@/core/reads';
import type { BiBlock, ProductRow } from './BiBlock';
import { faText, withFaLabel, withFaTexts } from './faText';

const texts = (list: readonly (string | null)[] | null | undefined) => (list ?? []).map((text) => text ?? '');

const PRODUCT_FIGURES: (keyof ProductRow)[] = [
  ...(['visits', 'messages', 'coverage', 'cov_done', 'cov_need', 'objection_rate'] as const),
  ...(['positive', 'reaction_n', 'sales', 'attainment', 'rx_share'] as const),
];

/** The block with all that its kind should hold, each row with what can be drawn. */
export function wholeBlock(sent: BiBlock): BiBlock {
  const block = {
    ...withFaTexts(sent, ['title', 'note']),
    more: sent.more && withFaTexts(sent.more, ['label']),
  };
  switch (block.kind) {
    case 'line':
      return {
        ...withFaTexts(block, ['partial_note']),
        labels: texts(block.labels),
        series: rows(block.series).map((one) => ({
          ...one,
          name: faText(one.name),
          values: (one.values ?? []).map(figure),
        })),
        target: figure(block.target),
        partial: figure(block.partial),
      };
    case 'histogram':
      return { ...block, labels: texts(block.labels), values: (block.values ?? []).map(figure) };
    case 'stack':
      return {
        ...block,
        keys: rows(block.keys).map((key) => withFaTexts(key, ['label'])),
        items: rows(block.items).map((one) => ({
          ...one,
          label: one.label ?? '',
          total: figure(one.total),
          values: allFigures(one.values ?? {}),
        })),
      };
    case 'bars':
      return { ...block, items: labelled(block.items, ['value']).map(withFaLabel) };
    case 'bullets':
      return { ...block, items: labelled(block.items, ['value', 'target']).map(withFaLabel) };
    case 'dots':
      return {
        ...withFaTexts(block, ['value_label', 'ref_label']),
        items: labelled(block.items, ['value', 'ref']),
      };
    case 'list':
      return { ...block, items: rows(block.items).map((one) => withFaTexts(one, ['title', 'sub', 'meta'])) };
    case 'scorecard':
      return {
        ...block,
        components: Object.fromEntries(
          Object.entries(block.components ?? {})
            .filter(([, component]) => component)
            .map(([key, component]) => [key, withFaTexts(component, ['label'])]),
        ),
        used: allFigures(block.used ?? {}),
        weights: allFigures(block.weights ?? {}),
        rows: rows(block.rows)
          .filter(({ rep }) => rep?.id != null)
          .map((row) => ({
            ...withFigures(row, ['rank', 'total', 'coaching']),
            contribution: allFigures(row.contribution ?? {}),
            components: allFigures(row.components ?? {}),
          })),
      };
    case 'product_table':
      return {
        ...block,
        rows: rows(block.rows)
          .filter(({ product }) => product)
          .map((row) => withFaTexts(withFigures(row, PRODUCT_FIGURES), ['top_objection'])),
        mock_cols: rows(block.mock_cols),
      };
    case 'province_table':
      return {
        ...block,
        rows: rows(block.rows)
          .filter(({ province }) => province)
          .map((row) => withFigures(row, ['reps', 'per_day', 'coverage', 'sales', 'attainment'])),
        mock_cols: rows(block.mock_cols),
      };
    default:
      return block;
  }
}

const labelled = <Item extends { label: string }>(
  list: readonly Item[] | null | undefined,
  figures: readonly (keyof Item)[],
): Item[] => rows(list).map((one) => ({ ...withFigures(one, figures), label: one.label ?? '' }));
