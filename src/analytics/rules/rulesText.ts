/** One rule a line. */
const LONGEST = 300;
export const MOST = 30;

export const linesOf = (text: string): string[] =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);

export const countRules = (text: string): number => linesOf(text).length;

/** The rules as the server keeps them of what was typed. */
export const keptRules = (text: string): string[] =>
  linesOf(text)
    .slice(0, MOST)
    .map((line) => line.slice(0, LONGEST));

export const toText = (rules: readonly string[]): string => rules.join('\n');

/** The number of the first rule whose end would be lost; 0 when there is none. */
export const firstTooLong = (text: string): number =>
  1 + linesOf(text).findIndex((line) => line.length > LONGEST);
