import { type Href, router } from 'expo-router';
import { stateOf } from './router';

/** Opens a page in the place of the one in front; a page of an area has the area's tabs beneath it. */
export function replacePage(href: Href): void {
  const page = stateOf(href)?.routes[0]?.state?.routes.at(-1);
  // a page outside the areas would find the router's mark for this among its own parameters
  router.replace(href, { withAnchor: page?.state !== undefined });
}
