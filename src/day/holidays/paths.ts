/** Every read that knows which days are free. */
export const HOLIDAY_PATHS = [
  '/admin/holidays',
  '/calendar',
  '/rep/home',
  '/admin/calendar',
  '/map',
] as const;
