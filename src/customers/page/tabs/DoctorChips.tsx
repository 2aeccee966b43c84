import { Chip } from '@/core/controls';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import type { Customer } from '@/customers/Customer';

interface DoctorChipsProps {
  rows: Customer['linked_doctors'];
  /** All of them, if not given. */
  max?: number;
}

/** The doctors of a pharmacy or a centre. */
export const DoctorChips = ({ rows, max }: DoctorChipsProps) => (
  <Row wrap>
    {rows.slice(0, max).map(({ id, name, rank }) => (
      <Chip
        key={id}
        label={['دکتر', name, rank].filter(Boolean).join(' ')}
        onPress={() =>
          openPage({ pathname: '/customer/[ctype]/[cid]', params: { ctype: 'doctor', cid: id } })
        }
      />
    ))}
  </Row>
);
