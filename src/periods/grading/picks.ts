import type { GradeItem } from '@/customers/CustomerLine';
import type { GradingAnswer, GradingRow } from './GradingRow';
import { onScale, productsOf } from './scale';

/** What the sheet grades with. */
export interface Grading {
  products: readonly string[];
  scale: readonly string[];
  /** KOL is one answer for the doctor. */
  perDoctor: boolean;
  /** A round is open. */
  inRound: boolean;
}

export const gradingOf = ({ products, grades, kol_mode, round }: GradingAnswer): Grading => ({
  products,
  scale: grades,
  perDoctor: kol_mode === 'doctor',
  inRound: !!round,
});

/** What a rep has tapped and nothing else: the rest goes on saying what the newest answer says. */
export interface Taps {
  /** By product; null takes a grade back that was only picked here. */
  grades: Readonly<Record<string, string | null>>;
  kols: Readonly<Record<string, boolean>>;
  /** Where KOL is one answer for the doctor. */
  kol?: boolean;
}

export const NO_TAPS: Taps = { grades: {}, kols: {} };

export interface Pick {
  grade: string | null;
  kol: boolean;
}

/** What a product had before anything was picked here. */
export function startOf(row: GradingRow, product: string, { scale, perDoctor }: Grading): Pick {
  const given = row.grades?.[product];
  const grade = onScale(given?.grade ?? row.ranks?.[product], scale);
  if (perDoctor) return { grade, kol: !!row.kol };
  const isAnswered = given !== undefined && given !== null && given.kol !== null;
  return { grade, kol: isAnswered ? !!given.kol : grade !== null && !!row.kol };
}

/** The doctor's KOL answer, where there is only one: a request that waits speaks for all products. */
export function isDoctorKol(row: GradingRow, { kol }: Taps): boolean {
  const asked = Object.values(row.pending ?? {}).find((one) => one.kol != null);
  return kol ?? !!(asked ? asked.kol : row.kol);
}

/** What stands in the sheet for a product: the rep's taps, over a waiting request, over what there was. */
export function pickOf(row: GradingRow, product: string, taps: Taps, grading: Grading): Pick {
  const start = startOf(row, product, grading);
  const asked = row.pending?.[product];
  const tapped = taps.grades[product];
  const before = onScale(asked?.grade, grading.scale) ?? start.grade;
  const grade = tapped === undefined ? before : (tapped ?? start.grade);
  if (grading.perDoctor) return { grade, kol: isDoctorKol(row, taps) };
  const answer = taps.kols[product] ?? asked?.kol;
  if (answer != null) return { grade, kol: !!answer };
  // a first grade takes the doctor's mark along, until somebody says otherwise
  const follows = tapped !== undefined && start.grade === null && !start.kol;
  return { grade, kol: follows ? grade !== null && !!row.kol : start.kol };
}

/** A second tap takes a grade back, unless the product came with one. */
export function tapGrade(
  taps: Taps,
  row: GradingRow,
  product: string,
  grade: string,
  grading: Grading,
): Taps {
  const isBack =
    pickOf(row, product, taps, grading).grade === grade && startOf(row, product, grading).grade === null;
  return { ...taps, grades: { ...taps.grades, [product]: isBack ? null : grade } };
}

export const tapKol = (taps: Taps, row: GradingRow, product: string, grading: Grading): Taps => ({
  ...taps,
  kols: { ...taps.kols, [product]: !pickOf(row, product, taps, grading).kol },
});

export const tapDoctorKol = (taps: Taps, row: GradingRow): Taps => ({
  ...taps,
  kol: !isDoctorKol(row, taps),
});

/** What is left of the taps once some were saved: those that came later and say otherwise. */
export function tapsWithout(taps: Taps, saved: Taps): Taps {
  const rest = <Value>(now: Readonly<Record<string, Value>>, then: Readonly<Record<string, Value>>) =>
    Object.fromEntries(Object.entries(now).filter(([product, value]) => then[product] !== value));
  return {
    grades: rest(taps.grades, saved.grades),
    kols: rest(taps.kols, saved.kols),
    ...(taps.kol !== undefined && taps.kol !== saved.kol && { kol: taps.kol }),
  };
}

/** Whether the taps say anything that the doctor's row doesn't say without them, or with those `known` already. */
export function isNews(row: GradingRow, taps: Taps, grading: Grading, known = NO_TAPS): boolean {
  if (grading.perDoctor && isDoctorKol(row, taps) !== isDoctorKol(row, known)) return true;
  return Object.keys({ ...taps.grades, ...taps.kols, ...known.grades, ...known.kols }).some((product) => {
    const [now, before] = [taps, known].map((some) => pickOf(row, product, some, grading));
    return now?.grade !== before?.grade || now?.kol !== before?.kol;
  });
}

export const isUntapped = ({ grades, kols, kol }: Taps) =>
  kol === undefined && !Object.keys(grades).length && !Object.keys(kols).length;

/**
 * What is sent. In a round that is every graded product, outside of one only what changed or replaces a request. One
 * doctor gets one KOL answer where there is only one: all items say the same.
 */
export function itemsOf(row: GradingRow, taps: Taps, grading: Grading): GradeItem[] {
  const { perDoctor, inRound } = grading;
  const products = productsOf(row, grading.products);
  const items = products.flatMap((product): GradeItem[] => {
    const start = startOf(row, product, grading);
    const { grade, kol } = pickOf(row, product, taps, grading);
    const isChanged = grade !== start.grade || kol !== start.kol;
    const isWanted = inRound ? grade !== null || (!perDoctor && kol) : !!row.pending?.[product];
    if ((!isChanged && !isWanted) || (perDoctor && grade === null)) return [];
    return [{ product, ...(grade !== null && { grade }), kol }];
  });
  const [first] = products;
  if (items.length || !perDoctor || first === undefined) return items;
  const kol = isDoctorKol(row, taps);
  return (inRound ? kol : kol !== !!row.kol) ? [{ product: first, kol }] : [];
}
