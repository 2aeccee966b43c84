import { type SelectionDoctor, unplanned } from '@/periods/model';

type ChosenFilter = 'unplanned' | 'unseen' | 'full' | 'change';

export const CHOSEN_FILTERS: readonly {
  id: ChosenFilter;
  label: string;
  test: (row: SelectionDoctor) => boolean;
}[] = [
  { id: 'unplanned', label: 'ویزیت بی‌برنامه', test: (row) => !row.change && unplanned(row) > 0 },
  { id: 'unseen', label: 'ویزیت‌نشده', test: (row) => !row.change && !row.done },
  { id: 'full', label: 'کامل', test: ({ required, done }) => required > 0 && done >= required },
  { id: 'change', label: 'درخواست تغییر', test: ({ change }) => !!change },
];

/** The filters that take some of the rows and leave others out. */
export const offeredFilters = (rows: readonly SelectionDoctor[]) =>
  CHOSEN_FILTERS.map((filter) => ({ ...filter, n: rows.filter(filter.test).length })).filter(
    ({ n }) => n > 0 && n < rows.length,
  );

/** What lacks most visits comes first while that is looked for; else the order is the server's. */
export const inOrder = (rows: readonly SelectionDoctor[], filter: string | null) =>
  filter === 'unplanned' ? [...rows].sort((one, two) => unplanned(two) - unplanned(one)) : rows;
