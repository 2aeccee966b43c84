import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SelectOption } from '@/core/controls';
import { JalaliField } from '@/core/dates';
import { Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { useOpening } from '@/core/sheets';
import { FilterFrame, FilterSelect, peopleOptions, textOptions } from '@/services/selects';
import { clean } from './filter';
import type { VisitsFilter, VisitsPage } from './types';

const CUSTOMERS = options({
  doctor: 'پزشک',
  pharmacy: 'داروخانه',
  center: 'بیمارستان و درمانگاه',
  lab: 'آزمایشگاه',
  distributor: 'مرکز پخش',
  fda: 'معاونت غذا و دارو',
});

const SOURCES = options({
  app: 'اپ',
  panel: 'پنل',
  dormilan: 'سابقه کیوس',
  bale: 'بات بله (قدیم)',
  mock: 'سابقه',
});

const VALIDITY = [
  { value: '1', label: 'معتبر' },
  { value: '0', label: 'نامعتبر' },
];

function options(labels: Record<string, string>): SelectOption<string>[] {
  return Object.entries(labels).map(([value, label]) => ({ value, label }));
}

interface FilterSheetProps {
  open: boolean;
  onClose: () => void;
  filter: VisitsFilter;
  onApply: (filter: VisitsFilter) => void;
  /** The last answer: it holds what there is to choose from. */
  lists: VisitsPage | undefined;
  /** The viewer leads reps. */
  manager: boolean;
}

/** Narrows the list down in more ways than the chips do. Nothing changes before "apply". */
export function FilterSheet(props: FilterSheetProps) {
  return <FilterForm key={useOpening(props.open).count} {...props} />;
}

function FilterForm({ open, onClose, filter, onApply, lists, manager }: FilterSheetProps) {
  const [copy, setCopy] = useState(filter);
  const [noDates, setNoDates] = useState<readonly string[]>([]);
  const set = (key: keyof VisitsFilter, value: string | null) =>
    setCopy((before) => clean({ ...before, [key]: value }));

  const choice = (
    label: string,
    key: keyof VisitsFilter,
    choices: readonly SelectOption<string>[],
    chosen?: string,
  ) => (
    <FilterSelect
      label={label}
      chosen={chosen}
      // from an address an id comes as a text
      value={copy[key] === undefined ? undefined : String(copy[key])}
      options={choices}
      onChange={(value) => set(key, value ?? null)}
    />
  );
  const day = (label: string, key: 'from' | 'to') => (
    <View style={styles.day}>
      <JalaliField
        label={label}
        value={copy[key]}
        onChange={(value) => set(key, value)}
        onInvalid={(isInvalid) =>
          setNoDates((keys) => (isInvalid ? [...keys, key] : keys.filter((one) => one !== key)))
        }
      />
    </View>
  );

  const managers = peopleOptions(lists?.managers);
  const lines = textOptions(lists?.lines);
  return (
    <FilterFrame
      open={open}
      onClose={onClose}
      title="فیلتر ویزیت‌ها"
      disabled={noDates.length > 0}
      onApply={() => onApply(copy)}
      onClear={() => onApply({})}
    >
      {manager && managers.length > 1 && choice('تیم', 'manager', managers, 'یک مدیر')}
      {manager && lines.length > 1 && choice('لاین', 'line', lines)}
      {manager && choice('مدرپ', 'rep', peopleOptions(lists?.reps), 'یک مدرپ')}
      <Row style={styles.days}>
        {day('از', 'from')}
        {day('تا', 'to')}
      </Row>
      {choice('نوع', 'ctype', CUSTOMERS)}
      {choice('محصول', 'product', textOptions(rows(lists?.products).map(({ name }) => name)))}
      {choice('فیدبک', 'reaction', textOptions(lists?.reactions))}
      {choice('منبع', 'source', SOURCES)}
      {choice('اعتبار', 'valid', VALIDITY)}
    </FilterFrame>
  );
}

const styles = StyleSheet.create({
  days: { alignItems: 'flex-start' },
  day: { flex: 1 },
});
