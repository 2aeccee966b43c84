import type { CustomerLine, GradeItem } from '../CustomerLine';

/** New grades by product, until they are sent. */
export type GradeChoices = Readonly<Record<string, string>>;

export const KOL = 'KOL';

export const gradeNow = ({ products }: CustomerLine, name: string): string | undefined =>
  products.find(({ product }) => product === name)?.grade;

export const gradesOf = ({ products }: CustomerLine): Record<string, string> =>
  Object.fromEntries(products.map(({ product, grade }) => [product, grade]));

/** What the choices change of a line's grades. */
export function gradeItems(line: CustomerLine, choices: GradeChoices = {}): GradeItem[] {
  return Object.entries(choices)
    .filter(([product, grade]) => grade !== gradeNow(line, product))
    .map(([product, grade]) =>
      grade === KOL
        ? { product, grade: null, kol: true }
        : { product, grade, kol: gradeNow(line, product) === KOL ? false : null },
    );
}
