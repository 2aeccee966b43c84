/** What a user is told about a failure, whatever was thrown. */
export function errorText(failure: unknown): string {
  const message = (failure as { message?: unknown } | null | undefined)?.message;
  return typeof message === 'string' && message ? message : 'خطایی رخ داد.';
}
