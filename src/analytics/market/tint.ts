/** How strongly a count is marked beside the largest of them, as the two digits of a colour's transparency. */
export function tint(n: number, largest: number): string {
  const share = Math.min(1, Math.max(0, 0.08 + (0.5 * n) / largest));
  return Math.round(255 * share)
    .toString(16)
    .padStart(2, '0');
}
