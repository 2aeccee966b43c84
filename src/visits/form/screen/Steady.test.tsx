import { render } from '@testing-library/react-native';
import type { VisitFormState } from '@/visits/state';
import { exampleVisit } from '@/visits/state/examples';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { Steady } from './Steady';

const drawn: string[] = [];
const Report = () => void drawn.push('report');
const Checkin = () => void drawn.push('checkin');

test('a keystroke draws its own card alone, and the first one also those that ask for a report', () => {
  const s = exampleVisit('doctor:17');
  const form = (patch: Partial<VisitFormState>) => {
    const f = { s: { ...s, ...patch }, live: true } as VisitFormHandle;
    return (
      <>
        <Steady card={Report} f={f} shows="report" />
        <Steady card={Checkin} f={f} shows="checkin" />
      </>
    );
  };
  const { rerender } = render(form({}));
  const after = (patch: Partial<VisitFormState>) => {
    drawn.length = 0;
    rerender(form(patch));
    return drawn.join(' ');
  };
  expect(after({ reportText: 'خ' })).toBe('report checkin');
  expect(after({ reportText: 'خو' })).toBe('report');
  expect(after({ reportText: 'خو', time: '10:1' })).toBe('checkin');
  expect(after({ reportText: 'خو', time: '10:1', vtype: 'phone' })).toBe('report checkin');
});
