/** As much of the router's state as is asked here, of what is open and of what an address stands for. */
interface Pages {
  type?: string;
  routes: readonly Page[];
}

interface Page {
  name: string;
  params?: object;
  state?: Pages;
}

interface Step {
  name: string;
  pop: true;
  params?: object;
}

/**
 * The way back to a tab that is open already, beneath whatever lies over it; none when the address is no such tab.
 * Opened like any other page it would stand there a second time, with the whole area around it.
 */
export function toExistingTab(open: Pages | undefined, wanted: Pages | undefined): Step | undefined {
  const next = wanted?.routes.at(-1);
  if (!open || !next) return undefined;
  const { name, params, state } = next;
  if (!state) return open.type === 'tab' ? { name, pop: true, params } : undefined;
  for (const page of open.routes) {
    const inside = page.name === name && toExistingTab(page.state, state);
    if (inside) return { name, pop: true, params: { screen: inside.name, pop: true, params: inside.params } };
  }
  return undefined;
}

/**
 * How many pages stand over the area that holds its tabs, if a second one of its name is among them: the router
 * would take that one for it.
 */
export function overSameArea({ routes }: Pages, name: string): number {
  const [first, second] = routes.flatMap((page, at) => (page.name === name ? [at] : []));
  return first === undefined || second === undefined ? 0 : routes.length - 1 - first;
}
