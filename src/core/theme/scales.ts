/** Distances. `tap` is the least height of anything that is tapped. */
export const space = { s1: 4, s2: 8, s3: 12, s4: 16, s5: 24, s6: 32, tap: 44 } as const;

export const radius = { sm: 8, md: 12, lg: 18, pill: 999 } as const;

/** The family names under which the three weights are registered. */
export const font = {
  regular: 'Vazirmatn-Regular',
  medium: 'Vazirmatn-Medium',
  bold: 'Vazirmatn-Bold',
} as const;

export const size = { xs: 11, sm: 12.5, md: 14, lg: 16, xl: 19, xxl: 24 } as const;
