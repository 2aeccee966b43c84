/** Read anew when a visit was corrected or withdrawn. */
export const EDIT_PATHS = [
  '/visits',
  '/rep/home',
  '/admin',
  '/calendar',
  '/customers',
  '/me',
  '/followups',
  '/rep/analyses',
  '/coaching',
] as const;
