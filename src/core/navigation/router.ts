/**
 * What the app needs of its router and can't get by the public way: the router's private modules are imported here alone.
 * When the router is upgraded, the tests of this folder tell what has moved, and `addresses.test.ts` of the shell whether
 * `patches/` still fits.
 */
import type { Href } from 'expo-router';
import { extractExpoPathFromURL } from 'expo-router/build/fork/extractPathFromURL';
import { getRouteInfoFromState } from 'expo-router/build/global-state/getRouteInfoFromState';
import { routingQueue } from 'expo-router/build/global-state/routingQueue';
import { store } from 'expo-router/build/global-state/store';

/** The container of all pages. */
export const container = () => store.navigationRef;

/** What an address stands for. */
export const stateOf = (href: Href) => store.getStateForHref(href);

/** The router keeps the pages of the whole app in one page of its own. */
export const allPages = () =>
  store.navigationRef?.isReady() ? store.navigationRef.getRootState().routes[0]?.state : undefined;

/** The router opens a page only after the next drawing; a second tap can come before that. */
export const isOpening = () =>
  routingQueue
    .snapshot()
    .some(({ payload }) => payload && 'options' in payload && payload.options.event === 'PUSH');

export const isInFront = (wanted: NonNullable<ReturnType<typeof stateOf>>) =>
  getRouteInfoFromState(wanted).pathnameWithParams === store.getRouteInfo().pathnameWithParams;

/** The address in a link, as the router reads it. */
export const addressIn = (link: string) => extractExpoPathFromURL([], link);

/** Opens the app with this page in place of the start page. Only for before its root stack is drawn. */
export function beginAt(name: string): void {
  // `getRootState` leaves out what isn't drawn yet
  const state = store.navigationRef.getState();
  const [app] = state.routes;
  const isAtStart = app?.state?.routes.length === 1 && app.state.routes[0]?.name === 'index';
  if (isAtStart)
    store.navigationRef.resetRoot({ ...state, routes: [{ ...app, state: { routes: [{ name }] } }] });
}
