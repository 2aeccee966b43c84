import type { AnalysisOffer, Offer } from '@/review/AnalysisOffer';
import { analysisBody } from '@/visits/sending';
import { reducer } from '@/visits/state';
import { exampleForm, exampleResult } from '@/visits/state/examples.fixture';
import { exampleOffer } from '../example.fixture';
import { firstPicks, pickBody } from '../picks';
import { editableOf, leftOut, startState } from './editing';

const v = { id: 4, ctype: 'doctor', cid: 17, summary: 'کوتاه بود.' } as const;
const result = exampleResult({ products: ['لیپوما'], objections: ['کمیاب است'], summary: 'بلند بود.' });
const start = (offer: Offer) => startState({ v, closes_at: null, offer, result }, exampleForm());

test.each<[string, Partial<Offer>]>([
  ['what the analysis found', { filled: ['products', 'objections'] }],
  ['what the rep had written', { filled: [] }],
  // the form guesses a ranked product where none is chosen
  ['no product', { products: [], objections: [], objection_cats: [], objection_products: [], followups: [] }],
])('an untouched editor records %s as a plain confirm does', (_, more) => {
  const offer = { ...exampleOffer, ...more };
  const { products, objections, objection_cats, objection_products } = offer;
  expect(analysisBody(start(offer))).toMatchObject({
    products,
    objections,
    objection_cats,
    objection_products,
    followups: pickBody(offer, firstPicks(offer)).followups,
    summary: 'کوتاه بود.',
    event_requests: [],
    request_rank: false,
    request_medical: false,
  });
});

test('what the report names beyond the offer is told until the rep takes it over', () => {
  const extra = { ...exampleOffer.extra, products: ['لیپوما'], messages: ['لیپوما: قیمت'] };
  const offer = { ...exampleOffer, extra };
  const before = start(offer);
  expect(leftOut(offer, before)).toEqual({ products: ['لیپوما'], messages: ['لیپوما: قیمت'] });
  const after = reducer(before, { type: 'toggleProduct', p: 'لیپوما' });
  expect(leftOut(offer, after)).toEqual({ products: [], messages: [] });
});

test('an analysis that came without its empty lists and texts can be changed', () => {
  const offer = { products: ['لیپوما'], extra: null, mi: [{ detail: null }], followups: [{ action: null }] };
  const analysis = { can_act: true, offer, result };
  const of = editableOf(v, analysis as unknown as AnalysisOffer);
  if (!of) throw new Error('can’t be changed');
  const state = startState(of, exampleForm());
  expect(leftOut(of.offer, state)).toEqual({ products: [], messages: [] });
  expect(analysisBody(state)).toMatchObject({ mi: [], followups: [] });
});
