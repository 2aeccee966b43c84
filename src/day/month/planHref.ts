import type { Href } from 'expo-router';

/** The plan of the month that holds a day; `rep` for managers. */
export const planHref = (day: string, rep?: string | number | null): Href =>
  rep == null ? `/plan?d=${day}` : `/plan?d=${day}&rep=${rep}`;
