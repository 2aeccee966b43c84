/** What the rep took back from the AI stays out of later analyses, until the rep takes it in again. */
export const restored = (rejected: readonly string[], text: string): string[] =>
  rejected.filter((one) => one !== text);

export const rejecting = (rejected: readonly string[], text: string): string[] =>
  text ? [...restored(rejected, text), text] : restored(rejected, text);

/** Stands for an approved text among the rejected ones. */
export const idText = (id: number) => `#${id}`;
