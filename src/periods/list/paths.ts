/** What a change to a period reads anew. */
export const PERIOD_PATHS = ['/admin/periods', '/period', '/rep/home'] as const;
