/** The server tells a password that it made in the message of its answer, and nowhere else. */
export const holdsPassword = (message: string | null | undefined): boolean =>
  /رمز (عبور|تازه):/.test((message ?? '').replaceAll('\u200c', ''));
