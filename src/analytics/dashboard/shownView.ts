import { apiQuery, type BiMeta, type BiParams, type BiView, ctxOf } from '../context';

/** The view of the address, or else the first. */
export const shownView = ({ views }: BiMeta, p: BiParams): BiView | undefined =>
  views.find(({ id }) => id === p.view) ?? views[0];

/** What its figures are asked with. Only the team's can leave out demonstration data. */
export const viewQuery = (p: BiParams, view: string): Record<string, string> =>
  apiQuery(ctxOf(p), view === 'team' && p.mock === '0' ? { mock: '0' } : undefined);

export const viewPath = (view: string): string => `/bi/${view}`;
