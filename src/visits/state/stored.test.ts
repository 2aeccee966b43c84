import { reducer } from './reducer';
import { storedState } from './storedState';
import type { VisitFormState } from './types';

/** As a visit lies on the phone whose analysis came with nulls. */
const odd = {
  products: ['پرسیلا', null],
  summary: null,
  mi: [null, { key: 'k1', topic: null, detail: null, product: null, ai: true }],
  fus: [{ key: 'k2', action: null, days: '7', ai: true }],
  proposals: { events: [null, { title: 'همایش' }] },
  analysis: {
    busy: false,
    error: null,
    seconds: 3,
    result: { products: [null], objections: [null, 'گران است'], objection_cats: ['x', 'price'], mi: [null] },
  },
} as unknown as Partial<VisitFormState>;

test('a stored visit with nulls opens, and can be analysed again', () => {
  const s = storedState(odd);
  expect(s).toMatchObject({ products: ['پرسیلا'], summary: '', mi: [{ detail: '' }], fus: [{ action: '' }] });
  expect(s.proposals.events).toEqual([{ title: '' }, { title: 'همایش' }]);
  const result = s.analysis.result;
  if (!result) throw new Error('the analysis is gone');
  const again = reducer(s, { type: 'analyzed', r: result, seconds: 2 });
  expect(again).toMatchObject({ objections: 'گران است', objCats: { 'گران است': 'price' } });
});
