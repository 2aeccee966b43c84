import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Chip } from '@/core/controls';
import { useSteps } from '@/core/data';
import { T } from '@/core/text';
import { DoctorFilters } from './DoctorFilters';
import type { DoctorRow } from './DoctorRow';
import { ShowMore } from './ShowMore';
import type { DoctorFilterHandle } from './useDoctorFilter';

interface FilteredListProps<Row extends DoctorRow> {
  f: DoctorFilterHandle<Row>;
  /** Rows of the whole list. */
  size: number;
  /** The list's own chips, beside those of the grades. */
  chips: readonly { id: string; label: string; n: number }[];
  chosen: string | null;
  toggle: (id: string) => void;
  /** Stands between the filters and the rows. */
  children?: ReactNode;
  row: (row: Row, last: boolean) => ReactNode;
}

/** Doctors with the filters over them, drawn step by step. */
export function FilteredList<Row extends DoctorRow>({
  f,
  size,
  chips,
  chosen,
  toggle,
  children,
  row,
}: FilteredListProps<Row>) {
  const drawn = useSteps(f.list.length, 8);
  return (
    <>
      <DoctorFilters
        f={f}
        size={size}
        extra={
          chips.length > 0 &&
          chips.map(({ id, label, n }) => (
            <Chip
              key={id}
              label={label}
              n={n}
              on={chosen === id}
              onPress={() => {
                toggle(id);
                f.reset();
              }}
            />
          ))
        }
      />
      {children}
      <View>{f.list.slice(0, drawn).map((one, at) => row(one, at === f.list.length - 1))}</View>
      {!f.total && <T muted>پزشکی با این فیلتر نیست.</T>}
      {drawn === f.list.length && <ShowMore rest={f.rest} onPress={f.more} />}
    </>
  );
}
