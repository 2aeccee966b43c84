import { rows, type Sent } from '@/core/reads';
import type { RepChoice } from '@/services/selects';
import { withFaTexts } from './faText';
import type { FilterKey, Id } from './keys';

/** One page of the dashboard. */
export interface BiView {
  /** Also the last word of its path on the server. */
  id: string;
  label: string;
  desc?: string | null;
  /** The question that it answers. */
  question?: string | null;
  /** Those that it goes by; all when not given. */
  filters?: FilterKey[] | null;
}

interface BiRep extends RepChoice {
  line?: string | null;
  province?: string | null;
}

/** What can be chosen for each filter. */
interface BiFilters {
  reps: BiRep[];
  lines: string[];
  managers?: { id: Id; name: string }[] | null;
  provinces: string[];
  products: string[];
  /** Labels by key. */
  ctypes: Record<string, string>;
  specialties: { id: Id; label: string }[];
  grades: string[];
}

/** Whether more is better, or less, or neither. */
export type Good = 'up' | 'down' | 'none';

export interface BiMetricDef {
  label: string;
  info: string;
  /** In words; "-" for none. */
  target?: string | null;
  good?: Good | null;
  /** Demonstration data. */
  mock?: boolean | null;
}

/** What the dashboard offers to an account. */
export interface BiMeta {
  views: BiView[];
  filters: BiFilters;
  /** Labels by key. */
  periods: Record<string, string>;
  compare: Record<string, string>;
  metrics: Record<string, BiMetricDef>;
  freshness: {
    /** When something was last recorded in the field: "YYYY-MM-DD HH:MM". */
    field?: string | null;
    /** Up to when there are sales, in words. */
    sales?: string | null;
  };
  /** May change what the ranking of reps goes by. */
  can_weights: boolean;
}

export type SentBiMeta = Sent<BiMeta, 'views' | 'filters' | 'periods' | 'compare' | 'metrics' | 'freshness'>;

const readable = (labels: Record<string, string> | null | undefined): Record<string, string> =>
  withFaTexts(labels ?? {}, Object.keys(labels ?? {}));

/** The answer with all that it should hold. */
export const wholeMeta = ({ filters: given, ...meta }: SentBiMeta): BiMeta => ({
  ...meta,
  views: rows(meta.views)
    .filter(({ id }) => id)
    .map((view) => withFaTexts(view, ['label', 'desc', 'question'])),
  filters: {
    reps: rows(given?.reps).filter(({ id }) => id != null),
    lines: rows(given?.lines),
    managers: rows(given?.managers).filter(({ id }) => id != null),
    provinces: rows(given?.provinces),
    products: rows(given?.products),
    ctypes: given?.ctypes ?? {},
    specialties: rows(given?.specialties).filter(({ id }) => id != null),
    grades: rows(given?.grades),
  },
  periods: readable(meta.periods),
  compare: readable(meta.compare),
  metrics: meta.metrics ?? {},
  freshness: meta.freshness ?? {},
});
