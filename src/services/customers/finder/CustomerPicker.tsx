import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Press } from '@/core/press';
import { Sheet } from '@/core/sheets';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { CustomerType, PickedCustomer } from '@/services/customers/reference';
import { useUser } from '@/services/session';
import { type FinderFilters, filterMemory } from './FinderFilters';
import { FinderSheet } from './FinderSheet';

export interface CustomerPickerProps {
  /** Caption of the field and title of the sheet; an empty one shows no caption. */
  label?: string;
  value: PickedCustomer | null;
  /** Null when the user clears the field. */
  onChange: (picked: PickedCustomer | null) => void;
  /** Offers one kind of customer only. */
  ctype?: CustomerType;
  placeholder?: string;
}

/** The one field with which every form picks its customer. */
export function CustomerPicker({
  label = 'مشتری',
  value,
  onChange,
  ctype,
  placeholder = 'نام پزشک، داروخانه یا مرکز',
}: CustomerPickerProps) {
  const { c } = useTheme();
  const { role } = useUser();
  const [open, setOpen] = useState(false);
  const [text, setText] = useState('');
  const [filters, setFilters] = useState(() => filterMemory.recall(role));
  const close = () => setOpen(false);

  const narrow = (next: FinderFilters) => {
    setFilters(next);
    if (ctype) filterMemory.keepCity(next.city);
    else filterMemory.keep(next);
  };
  const pick = (picked: PickedCustomer) => {
    onChange(picked);
    close();
    setText('');
  };

  return (
    <View style={styles.column}>
      {label ? <T v="label">{label}</T> : null}
      <View style={[styles.box, { backgroundColor: c.field, borderColor: c.line }]}>
        <Press
          role="button"
          aria-label={[label, value?.label ?? placeholder].filter(Boolean).join(': ')}
          onPress={() => setOpen(true)}
          style={styles.field}
        >
          <View style={styles.texts}>
            <T numberOfLines={2} muted={!value}>
              {value?.label ?? placeholder}
            </T>
            {value?.sub ? (
              <T v="xs" muted numberOfLines={1}>
                {fa(value.sub)}
              </T>
            ) : null}
          </View>
          <Icon name="magnify" />
        </Press>
        {value && (
          <Press role="button" aria-label="پاک کردن" onPress={() => onChange(null)} style={styles.clear}>
            <Icon name="close-circle-outline" />
          </Press>
        )}
      </View>
      <Sheet open={open} onClose={close} title={label || placeholder} scroll={false}>
        <FinderSheet
          text={text}
          setText={setText}
          filters={ctype ? { ctype, city: filters.city, scope: 'all' } : filters}
          setFilters={narrow}
          onlyCity={ctype !== undefined}
          placeholder={placeholder}
          pick={pick}
          close={close}
        />
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s1 },
  box: { flexDirection: 'row', borderWidth: 1, borderRadius: radius.sm },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    paddingHorizontal: space.s3,
    paddingVertical: space.s1,
  },
  texts: { flex: 1 },
  clear: { justifyContent: 'center', minWidth: space.tap, alignItems: 'center' },
});
