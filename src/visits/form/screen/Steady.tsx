import { type ComponentType, memo } from 'react';
import { hasContent, hasReport, type VisitFormState } from '@/visits/state';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

interface Lively {
  s: readonly (keyof VisitFormState)[];
  f?: readonly (keyof VisitFormHandle)[];
}

/**
 * What changes all the time while the rep types, files go up or the phone watches its position, by the card that
 * shows it. The others ask at most whether there is a report.
 */
const LIVELY = {
  report: { s: ['reportText', 'clips', 'atts'] },
  review: { s: ['summary', 'objections', 'objCats', 'objProds', 'mi', 'fus'] },
  own: { s: ['own'] },
  checkin: { s: ['time', 'duration'], f: ['checkin', 'markArrival'] },
} as const satisfies Record<string, Lively>;

interface SteadyProps {
  card: ComponentType<{ f: VisitFormHandle }>;
  f: VisitFormHandle;
  shows?: keyof typeof LIVELY;
}

const isSame = <Whole extends object>(was: Whole, is: Whole, but: readonly string[]) =>
  (Object.keys(is) as (keyof Whole & string)[]).every((key) => but.includes(key) || was[key] === is[key]);

function showsTheSame({ f: was }: SteadyProps, { f, shows }: SteadyProps): boolean {
  const others: Lively[] = Object.entries(LIVELY).flatMap(([card, lively]) => (card === shows ? [] : lively));
  return (
    hasContent(was.s) === hasContent(f.s) &&
    hasReport(was.s) === hasReport(f.s) &&
    isSame(
      was.s,
      f.s,
      others.flatMap(({ s }) => s),
    ) &&
    // the read is looked at by the customer card alone, which isn't drawn here
    isSame(was, f, ['s', 'form', ...others.flatMap((lively) => lively.f ?? [])])
  );
}

/** Draws a card again only when it shows something else: a keystroke in one leaves the others as they are. */
export const Steady = memo(function Steady({ card: Card, f }: SteadyProps) {
  return <Card f={f} />;
}, showsTheSame);
