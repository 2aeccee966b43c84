import { Chip } from '@/core/controls';
import { Row } from '@/core/layout';
import { type DelegationForm, endAfter, SPANS } from './form';

interface EndChipsProps {
  form: DelegationForm;
  today: string;
  setEnd: (end: string) => void;
}

/** Ends that are often chosen. None is on while the field shows a text that is no date. */
export function EndChips({ form, today, setEnd }: EndChipsProps) {
  const isOn = (end: string) => !form.isDateOff.end && form.end === end;
  return (
    <Row wrap>
      {SPANS.map(({ label, days }) => {
        const end = endAfter(form, days, today);
        return <Chip key={days} label={label} on={isOn(end)} onPress={() => setEnd(end)} />;
      })}
      <Chip label="بدون پایان" on={isOn('')} onPress={() => setEnd('')} />
    </Row>
  );
}
