import { render } from '@testing-library/react-native';
import type { VisitFormState } from '@/visits/state';
import { exampleVisit } from '@/visits/state/examples.fixture';
import { FormContext } from '../controller/FormContext';
import { shows } from '../controller/part';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { PartCard } from './PartCard';

const drawn: string[] = [];
const Report = () => void drawn.push('report');
const Checkin = () => void drawn.push('checkin');
const REPORT = shows(['reportText'], ['hasReport']);
const CHECKIN = shows(['time', 'vtype'], ['hasReport', 'live']);

const cards = (
  <>
    <PartCard card={Report} shows={REPORT} />
    <PartCard card={Checkin} shows={CHECKIN} />
  </>
);

test('a change draws the cards that show it, and no other', () => {
  const visit = exampleVisit('doctor:17');
  const form = (patch: Partial<VisitFormState>, more: Partial<VisitFormHandle> = {}) => {
    const f = { s: { ...visit, ...patch }, live: true, hasReport: false, ...more } as VisitFormHandle;
    return <FormContext value={f}>{cards}</FormContext>;
  };
  const { rerender } = render(form({}));
  const after = (...change: Parameters<typeof form>) => {
    drawn.length = 0;
    rerender(form(...change));
    return drawn.join(' ');
  };
  expect(after({ reportText: 'خ' }, { hasReport: true })).toBe('report checkin');
  expect(after({ reportText: 'خو' }, { hasReport: true })).toBe('report');
  expect(after({ reportText: 'خو', time: '10:1' }, { hasReport: true })).toBe('checkin');
  expect(after({ reportText: 'خو', time: '10:1', summary: 'خوب' }, { hasReport: true })).toBe('');
  expect(after({ reportText: 'خو', time: '10:1' }, { hasReport: true, live: false })).toBe('checkin');
});
