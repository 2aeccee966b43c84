/** A customer as the assistant names it, "doctor:17", in its two halves; null when one is missing. */
export function customerRef(ref: string): { ctype: string; cid: string } | null {
  const [ctype, cid] = ref.split(':');
  return ctype && cid ? { ctype, cid } : null;
}
