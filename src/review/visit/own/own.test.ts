import type { Defs, TypeSpec } from '@/records/definitions';
import { exampleOffer } from '@/review/analyses/example.fixture';
import type { VisitDetail } from '@/review/VisitDetail';
import { exampleVisit } from '../example.fixture';
import { ownChanges } from './ownChanges';
import { ownProposals } from './ownProposals';

const spec: TypeSpec = {
  steps: [],
  fields: [
    { key: 'shown', kind: 'yes_no' },
    { key: 'why', kind: 'text', show_if: { field: 'shown', op: '=', value: true } },
    { key: 'cost', kind: 'money', label: 'هزینه' },
    { key: 'hint', kind: 'note' },
  ],
};
const stored = { shown: true, why: 'خوب بود', cost: 50_000 };

test('the fields of the type go all together, and only after a change', () => {
  const raw = { shown: true, why: 'خوب بود', cost: '5000' };
  expect(ownChanges(spec, stored, raw)).toBeUndefined();
  expect(ownChanges(spec, stored, { ...raw, shown: false })).toEqual({
    shown: false,
    why: null,
    cost: 50_000,
  });
  expect(ownChanges(spec, stored, { ...raw, cost: '' })).toEqual({ ...stored, cost: null });
});

test('the analysis proposes what is not there yet, as long as the visit may be corrected', () => {
  const type = { code: 'launch', spec } as unknown as Defs['types'][number];
  const defs: Defs = { version: 1, lists: {}, types: [type] };
  const own = Object.entries(stored).map(([key, value]) => ({ key, value, label: key, text: '' }));
  const found = { ...exampleOffer.extra, own: { why: 'نه', cost: 1000 } };
  const d = {
    v: { ...exampleVisit, type_code: 'launch', own },
    edit: { can_edit: true },
    analysis: { offer: { ...exampleOffer, extra: found, own: { why: 'خوب بود', other: 1 } } },
  } as unknown as VisitDetail;
  expect(ownProposals(d, defs)).toEqual([{ key: 'cost', label: 'هزینه', value: 1000, text: '۱۰۰ تومان' }]);
  expect(ownProposals({ ...d, edit: { can_edit: false } }, defs)).toEqual([]);
  expect(ownProposals(d, undefined)).toEqual([]);
});
