/** What other features read of a customer's record at `/customers/{ctype}/{cid}`. */
export interface CustomerHead {
  c: {
    ctype: string;
    title: string;
    /** Of doctors. */
    specialty_fa?: string | null;
  };
}
