import { rows } from '@/core/reads';
import { cleanExtract, cleanProposals } from './cleanExtract';
import { initialState } from './initialState';
import type { VisitFormState } from './types';

/** A visit that was stored, as the form can draw it: a null that the server once sent may be kept in it. */
export function storedState(stored: Partial<VisitFormState>): VisitFormState {
  const usual = initialState();
  const isThere = ([key, value]: [string, unknown]) =>
    value != null || usual[key as keyof VisitFormState] === null;
  const s: VisitFormState = {
    ...usual,
    ...Object.fromEntries(
      Object.entries(stored)
        .filter(isThere)
        .map(([key, value]) => [key, Array.isArray(value) ? rows<unknown>(value) : value]),
    ),
  };
  return {
    ...s,
    mi: s.mi.map((row) => ({ ...row, detail: row.detail ?? '' })),
    fus: s.fus.map((row) => ({ ...row, action: row.action ?? '' })),
    proposals: cleanProposals(s.proposals),
    analysis: { ...s.analysis, result: cleanExtract(s.analysis.result) },
  };
}
