import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { NameAdder } from '@/records/fields/inputs';
import { CustomerPicker } from '@/services/customers';
import type { Attendee } from '../types';
import { PersonRow } from './PersonRow';

interface PeopleSectionProps {
  cat: Attendee['cat'];
  title?: string;
  rows: readonly Attendee[];
  /** Said when there is nobody. */
  none?: string;
  /** What adding somebody is called. */
  add: string;
  /** Nobody is added or taken off. */
  fixed?: boolean;
  marks: boolean;
  onAdd: (row: Attendee) => void;
  onMark: (id: string, mark: Attendee['mark']) => void;
  onRemove: (id: string) => void;
}

/** The invited, or those who came without an invitation. */
export function PeopleSection(props: PeopleSectionProps) {
  const { cat, title, rows, none, add, fixed, marks, onAdd, onMark, onRemove } = props;
  const start = { cat, mark: cat === 'other' ? 'came' : null } as const;
  return (
    <View style={styles.column}>
      {title && <T v="label">{title}</T>}
      {rows.map((row) => (
        <PersonRow
          key={row.id}
          row={row}
          onMark={marks ? (mark) => onMark(row.id, mark) : undefined}
          onRemove={fixed ? undefined : () => onRemove(row.id)}
        />
      ))}
      {none && rows.length === 0 && (
        <T v="small" muted>
          {none}
        </T>
      )}
      {!fixed && (
        <>
          <CustomerPicker
            label={add}
            value={null}
            placeholder="نام پزشک، داروخانه یا مرکز"
            onChange={(picked) =>
              picked &&
              onAdd({
                id: picked.id,
                label: picked.label,
                ...(picked.sub && { sub: picked.sub }),
                ...start,
              })
            }
          />
          <NameAdder label="یا با نام" onAdd={(person) => onAdd({ ...person, ...start })} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s2 } });
