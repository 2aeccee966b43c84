/** The answer of `/customers/{ctype}/{cid}`, as far as it is read yet. */
export interface Customer {
  c: {
    /** "doctor", "pharmacy" or "center". */
    ctype: string;
    title: string;
    /** Of doctors. */
    specialty_fa?: string | null;
  };
}
