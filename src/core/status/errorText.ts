/**
 * What a user is told about a failure, whatever was thrown. `mayBeMade`: only the answer to a change may be lost, and the
 * page will show whether it was made.
 */
export function errorText(failure: unknown, mayBeMade = false): string {
  const message = (failure as { message?: unknown } | null | undefined)?.message;
  const text = typeof message === 'string' && message ? message : 'خطایی رخ داد.';
  return mayBeMade ? `${text} شاید هم ثبت شده باشد؛ همین صفحه نشان می‌دهد.` : text;
}
