import type { Anomaly } from './InsightsData';

/** What was found of one rep, the serious first. */
export interface RepAnomalies {
  rep: string;
  items: Anomaly[];
  /** How many of them are serious. */
  serious: number;
}

export const isSerious = ({ level }: Pick<Anomaly, 'level'>): boolean => level === 'bad';

const seriousFirst = (items: readonly Anomaly[]): Anomaly[] => [
  ...items.filter(isSerious),
  ...items.filter((item) => !isSerious(item)),
];

/** By rep: whoever has most serious ones first, then whoever has most of all. */
export function byRep(anomalies: readonly Anomaly[]): RepAnomalies[] {
  const reps = [...new Set(anomalies.map(({ rep }) => rep))];
  return reps
    .map((rep) => {
      const items = seriousFirst(anomalies.filter((item) => item.rep === rep));
      return { rep, items, serious: items.filter(isSerious).length };
    })
    .sort((one, two) => two.serious - one.serious || two.items.length - one.items.length);
}

/** The most pressing ones: serious before others, and of reps with many before those of reps with few. */
export function mostPressing(anomalies: readonly Anomaly[], count: number): Anomaly[] {
  const sizes = new Map(byRep(anomalies).map(({ rep, items }) => [rep, items.length]));
  const sizeOf = ({ rep }: Anomaly) => sizes.get(rep) ?? 0;
  return seriousFirst([...anomalies].sort((one, two) => sizeOf(two) - sizeOf(one))).slice(0, count);
}
