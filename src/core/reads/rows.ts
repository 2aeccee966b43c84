/** A list of an answer, as it can be drawn: a missing one is empty, and an odd row takes none of the others away. */
export const rows = <Row>(list: readonly (Row | null | undefined)[] | null | undefined): Row[] =>
  (list ?? []).filter((row) => row != null);
