import { Chip } from '@/core/controls';
import { Row } from '@/core/layout';
import { CustomerPicker } from '@/services/customers';
import type { PickedPerson } from '..';
import { customerName } from './customerName';
import { Labelled } from './Labelled';
import { NameAdder } from './NameAdder';

interface CustomersProps {
  label: string;
  value: readonly PickedPerson[];
  onChange: (chosen: PickedPerson[]) => void;
  /** Also takes people who are no customers, by name. */
  free: boolean;
}

export function Customers({ label, value, onChange, free }: CustomersProps) {
  const add = (person: PickedPerson) => {
    if (!value.some(({ id }) => id === person.id)) onChange([...value, person]);
  };
  return (
    <Labelled label={label}>
      {value.length > 0 && (
        <Row wrap>
          {value.map((person) => (
            <Chip
              key={person.id}
              on
              label={`${customerName(person)} ✕`}
              onPress={() => onChange(value.filter(({ id }) => id !== person.id))}
            />
          ))}
        </Row>
      )}
      <CustomerPicker
        label=""
        value={null}
        placeholder="افزودن مشتری"
        onChange={(picked) => picked && add({ id: picked.id, label: picked.label, sub: picked.sub })}
      />
      {free && <NameAdder label="یا یک نام" onAdd={add} />}
    </Labelled>
  );
}
