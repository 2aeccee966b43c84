import type { Href } from 'expo-router';
import { allPages, openPage } from '@/core/navigation';
import { current } from '@/services/session';
import { pageOfLink } from './fromOutside';
import { homeOf } from './useHomeAddress';

/**
 * A link from another app. While the app runs, its page opens as any other: by itself, the router would open a second home
 * over the first one. Gives the address that is left to the router, if any.
 */
export function openFromOutside(link: string, isFirst: boolean): string | null {
  const page = pageOfLink(link);
  if (isFirst || !allPages()) return page;
  openPage((/^\/(\?|$)/.test(page) ? homeOf(current().user) : page) as Href, true);
  return null;
}
