/** Centres are hospitals, clinics and surgeries; "pharmacy" also stands for laboratories and distributors. */
export type CustomerType = 'doctor' | 'pharmacy' | 'center';

/** A customer in one text, "doctor:17": in addresses, picks, kept lists and bodies. */
export type CustomerRef = string;

/** What the picker gives, and what every form keeps as its customer. */
export interface PickedCustomer {
  id: CustomerRef;
  label: string;
  /** A second line: kind, own mark, address or city. */
  sub?: string | null;
}

export const refOf = (ctype: string, cid: string | number): CustomerRef => `${ctype}:${cid}`;

/** The two halves of a reference, as an address takes them; null when one is missing. */
export function splitRef(ref: string): { ctype: string; cid: string } | null {
  const [ctype, cid] = ref.split(':');
  return ctype && cid ? { ctype, cid } : null;
}
