/** A number in Persian digits. The app's own way needs a newer web view. */
export const persianNumber = (value: number) => value.toLocaleString('fa-IR', { useGrouping: false });
