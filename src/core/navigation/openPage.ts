import { type Href, router } from 'expo-router';
import { returnsHere } from './returnsHere';
import { allPages, container, isInFront, isOpening, stateOf } from './router';
import { overSameArea, toExistingTab } from './toExistingTab';

/** Of the innermost page. */
const nameIn = ({ routes }: NonNullable<ReturnType<typeof stateOf>>): string => {
  const page = routes.at(-1);
  return page?.state
    ? nameIn(page.state as typeof page.state & { routes: typeof routes })
    : (page?.name ?? '');
};

/**
 * The one way to open a page of the app. A tab that is open already is gone back to, with the new parameters: there is
 * one home and one visit form. Android's back button then returns to where the user came from, unless another app sent him.
 * What comes while another page opens, or asks for the page in front, was a double tap and opens nothing.
 */
export function openPage(href: Href, isFromOutside = false): void {
  if (isOpening()) return;
  const wanted = stateOf(href);
  const pages = allPages();
  const tab = toExistingTab(pages, wanted?.routes[0]?.state);
  if (pages && tab) {
    if (!isFromOutside) returnsHere(wanted ? nameIn(wanted) : '');
    const dispatch = (type: string, payload: object) =>
      container().dispatch({ type, target: pages.key, payload });
    const count = overSameArea(pages, tab.name);
    if (count > 0) dispatch('POP', { count });
    // a page with unsaved changes may have stayed
    if (count === 0 || allPages() !== pages) dispatch('NAVIGATE', tab);
    return;
  }
  if (!wanted || !isInFront(wanted)) router.push(href);
}
