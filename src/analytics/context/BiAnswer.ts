import { rows, type Sent, withFigures } from '@/core/reads';
import type { BiBlock, BiFigure } from './BiBlock';
import type { Good } from './BiMeta';
import { withFaLabel, withFaTexts } from './faText';
import type { DrillExtras, Id } from './keys';
import type { BiStatus } from './tones';
import { wholeBlock } from './wholeBlock';

/** Days as "YYYY-MM-DD". */
interface Days {
  label: string;
  start: string;
  end: string;
}

/** What the server has applied. */
export interface BiAnswerContext {
  period: Days & { key: string };
  compare: Days;
  /** The filters in force. */
  chips?: { key: string; label: string }[] | null;
  /** Whose data it is, in words. */
  scope?: string | null;
  /** Working days: gone, and all. */
  workdays?: BiFigure;
  workdays_total?: BiFigure;
  /** Whom the page of one rep shows. */
  rep?: { id: Id; name?: string | null } | null;
}

/** A key figure. */
export interface BiTile {
  metric: string;
  /** Whose records it opens, when not those of `metric`. */
  drill?: string | null;
  label: string;
  value: BiFigure;
  unit?: string | null;
  status?: BiStatus | null;
  status_fa?: string | null;
  /** Of the whole period. */
  target?: BiFigure;
  /** Where the value should stand by now. */
  expected?: BiFigure;
  /** The team's average. */
  team?: BiFigure;
  /** Against the period that it is compared with: "pp" for a difference, else a share. */
  delta?: BiFigure;
  delta_kind?: string | null;
  good?: Good | null;
  /** Few records stand behind it, `n` of them. */
  low_n?: boolean | null;
  n?: BiFigure;
  mock?: boolean | null;
  sub?: string | null;
}

/** Something that the server found worth saying. */
export interface BiInsight {
  id: Id;
  kind: string;
  level?: 'high' | 'mid' | 'low' | null;
  level_fa?: string | null;
  title: string;
  detail?: string | null;
  /** Its records; without it there are none to show. */
  drill?: DrillExtras | null;
}

/** One page of the dashboard for one context. */
export interface BiAnswer {
  view: string;
  /** Why there is nothing to show. */
  empty?: string | null;
  /** Some of it is demonstration data. */
  mock?: boolean | null;
  context?: BiAnswerContext | null;
  tiles: BiTile[];
  /** `more`: how many lesser ones were held back. */
  insights?: { items: BiInsight[]; more?: BiFigure } | null;
  blocks: BiBlock[];
}

export type SentBiAnswer = Sent<BiAnswer, 'tiles' | 'insights' | 'blocks'>;

/** What was applied, as people read it. */
export const readableContext = <Context extends Partial<BiAnswerContext>>(context: Context): Context => ({
  ...withFaTexts(context, ['scope']),
  period: context.period && withFaTexts(context.period, ['label']),
  compare: context.compare && withFaTexts(context.compare, ['label']),
  chips: rows(context.chips).map(withFaLabel),
});

/** The answer with all lists that it should hold. */
export const wholeAnswer = (answer: SentBiAnswer): BiAnswer => ({
  ...withFaTexts(answer, ['empty']),
  context: answer.context && readableContext(answer.context),
  tiles: rows(answer.tiles).map((tile) =>
    withFigures(withFaTexts(tile, ['label', 'sub']), ['value', 'target', 'expected', 'team', 'delta', 'n']),
  ),
  insights: { items: rows(answer.insights?.items), more: answer.insights?.more },
  blocks: rows(answer.blocks).map(wholeBlock),
});
