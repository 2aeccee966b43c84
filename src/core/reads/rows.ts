/**
 * A list of an answer, as it can be drawn: a missing one is empty. Lists of objects come without null (`parseAnswer`),
 * lists of texts don't.
 */
export const rows = <Row>(list: readonly (Row | null | undefined)[] | null | undefined): Row[] =>
  (list ?? []).filter((row) => row != null);
