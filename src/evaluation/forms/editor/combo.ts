/** What a form is for, as one text: no two active forms have the same. */
export const combo = ({ ctype, line }: { ctype: string; line: string | null }): string =>
  `${ctype}|${line ?? ''}`;
