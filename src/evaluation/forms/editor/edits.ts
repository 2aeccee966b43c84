import { round2 } from '@/core/format';
import type { DimRow, FormDraft, LevelRow } from './FormDraft';

/** A change to the form. Rows that it doesn't touch stay the same objects, so that they aren't drawn again. */
export type Edit = (draft: FormDraft) => FormDraft;

const changed = <Row extends { id: string }>(rows: readonly Row[], id: string, change: (row: Row) => Row) =>
  rows.map((row) => (row.id === id ? change(row) : row));

const without = <Row extends { id: string }>(rows: readonly Row[], id: string) =>
  rows.filter((row) => row.id !== id);

const editDim =
  (id: string, change: (dim: DimRow) => DimRow): Edit =>
  (draft) => ({ ...draft, dims: changed(draft.dims, id, change) });

export const setForm =
  (change: Partial<Pick<FormDraft, 'title' | 'line' | 'ctype'>>): Edit =>
  (draft) => ({ ...draft, ...change });

export const setDim = (id: string, change: Partial<Pick<DimRow, 'label' | 'weight'>>): Edit =>
  editDim(id, (dim) => ({ ...dim, ...change }));

export const addDim: Edit = ({ dims, lastId, ...rest }) => ({
  ...rest,
  dims: [
    ...dims,
    {
      id: `n${lastId + 1}`,
      label: '',
      weight: '',
      criteria: [{ id: `n${lastId + 2}`, label: '' }],
    },
  ],
  lastId: lastId + 2,
});

export const removeDim =
  (id: string): Edit =>
  (draft) => ({ ...draft, dims: without(draft.dims, id) });

/** Changes places with its neighbour, one before it or one after. */
export const moveDim =
  (id: string, by: 1 | -1): Edit =>
  (draft) => {
    const from = draft.dims.findIndex((dim) => dim.id === id);
    const swapped = (at: number) => (at === from ? from + by : at === from + by ? from : at);
    return { ...draft, dims: draft.dims.map((dim, at) => draft.dims[swapped(at)] ?? dim) };
  };

export const setCriterion = (dim: string, id: string, label: string): Edit =>
  editDim(dim, (row) => ({ ...row, criteria: changed(row.criteria, id, (one) => ({ ...one, label })) }));

export const addCriterion =
  (dim: string): Edit =>
  (draft) => {
    const lastId = draft.lastId + 1;
    const add = editDim(dim, (row) => ({
      ...row,
      criteria: [...row.criteria, { id: `n${lastId}`, label: '' }],
    }));
    return { ...add(draft), lastId };
  };

export const removeCriterion = (dim: string, id: string): Edit =>
  editDim(dim, (row) => ({ ...row, criteria: without(row.criteria, id) }));

export const setLevel =
  (id: string, change: Partial<Pick<LevelRow, 'floor' | 'label'>>): Edit =>
  (draft) => ({ ...draft, levels: changed(draft.levels, id, (level) => ({ ...level, ...change })) });

/** The lowest level stays the lowest. */
export const addLevel: Edit = ({ levels, lastId, ...rest }) => ({
  ...rest,
  levels: [...levels.slice(0, -1), { id: `n${lastId + 1}`, floor: '', label: '' }, ...levels.slice(-1)],
  lastId: lastId + 1,
});

export const removeLevel =
  (id: string): Edit =>
  (draft) => ({ ...draft, levels: without(draft.levels, id) });

/** All dimensions weigh the same, to two decimals; the last one takes what is left. */
export const equalize: Edit = (draft) => {
  const count = draft.dims.length;
  const each = Math.floor((100 / count) * 100) / 100;
  const last = round2(100 - each * (count - 1));
  return {
    ...draft,
    dims: draft.dims.map((dim, at) => ({ ...dim, weight: String(at === count - 1 ? last : each) })),
  };
};
