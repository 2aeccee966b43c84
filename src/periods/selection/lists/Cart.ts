/** Ids of doctors whose change a rep has marked and not sent yet. */
export interface Cart {
  add: readonly number[];
  remove: readonly number[];
}

export const EMPTY_CART: Cart = { add: [], remove: [] };
