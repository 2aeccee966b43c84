import { type Href, router } from 'expo-router';
import { getRouteInfoFromState } from 'expo-router/build/global-state/getRouteInfoFromState';
import { routingQueue } from 'expo-router/build/global-state/routingQueue';
import { store } from 'expo-router/build/global-state/store';
import { overSameArea, toExistingTab } from './toExistingTab';

/** The router opens a page only after the next drawing; a second tap can come before that. */
const isOpening = () =>
  routingQueue
    .snapshot()
    .some(({ payload }) => payload && 'options' in payload && payload.options.event === 'PUSH');

/**
 * The one way to open a page of the app. A tab that is open already is gone back to, with the new parameters.
 * What comes while another page opens, or asks for the page in front, was a double tap and opens nothing.
 */
export function openPage(href: Href): void {
  if (isOpening()) return;
  const wanted = store.getStateForHref(href);
  const pages = allPages();
  const tab = toExistingTab(pages, wanted?.routes[0]?.state);
  if (pages && tab) {
    const dispatch = (type: string, payload: object) =>
      store.navigationRef.dispatch({ type, target: pages.key, payload });
    const count = overSameArea(pages, tab.name);
    if (count > 0) dispatch('POP', { count });
    // a page with unsaved changes may have stayed
    if (count === 0 || allPages() !== pages) dispatch('NAVIGATE', tab);
    return;
  }
  const inFront = store.getRouteInfo().pathnameWithParams;
  if (!wanted || getRouteInfoFromState(wanted).pathnameWithParams !== inFront) router.push(href);
}

/** The router keeps the pages of the whole app in one page of its own. */
const allPages = () =>
  store.navigationRef?.isReady() ? store.navigationRef.getRootState().routes[0]?.state : undefined;
