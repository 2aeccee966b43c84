import { useState } from 'react';
import { Chip, Field, type SelectOption } from '@/core/controls';
import { dateKeyboard, parseJalali } from '@/core/dates';
import { addDays, fa, isoDay, jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { useOpening } from '@/core/sheets';
import { FilterFrame, FilterSelect, peopleOptions, textOptions } from '@/services/selects';
import type { MiData, MiFilter } from './MiData';

const LAST_DAYS = [7, 30, 90];

interface FilterSheetProps {
  open: boolean;
  onClose: () => void;
  filter: MiFilter;
  onApply: (filter: MiFilter) => void;
  /** The last answer: it holds what there is to choose from. */
  lists: MiData;
}

/** Narrows the market information down. Nothing changes before "apply". */
export function FilterSheet(props: FilterSheetProps) {
  return <FilterForm key={useOpening(props.open).count} {...props} />;
}

function FilterForm({ open, onClose, filter, onApply, lists }: FilterSheetProps) {
  const [{ rep, topic, product }, setCopy] = useState(filter);
  const [date, setDate] = useState(jdate(filter.from));
  const from = parseJalali(date);
  const isWrong = date.trim() !== '' && !from;

  const choice = (
    label: string,
    key: 'rep' | 'topic' | 'product',
    options: readonly SelectOption<string>[],
  ) => (
    <FilterSelect
      label={label}
      value={{ rep, topic, product }[key]}
      chosen={key === 'rep' ? 'یک مدرپ' : undefined}
      options={options}
      onChange={(value) => setCopy((before) => ({ ...before, [key]: value }))}
    />
  );
  return (
    <FilterFrame
      open={open}
      onClose={onClose}
      title="فیلتر MI"
      disabled={isWrong}
      onApply={() => onApply({ rep, topic, product, from: from || undefined })}
      onClear={() => onApply({})}
    >
      {choice('مدرپ', 'rep', peopleOptions(lists.reps))}
      {choice('موضوع', 'topic', textOptions(lists.all_topics))}
      {choice(
        'محصول',
        'product',
        rows(lists.products).map(({ name, line }) => ({ value: name, label: name, sub: line })),
      )}
      <Field
        label="از تاریخ"
        placeholder="۱۴۰۵/۰۷/۰۱"
        keyboardType={dateKeyboard}
        autoCorrect={false}
        value={date}
        onChangeText={setDate}
        hint="تاریخ شمسی"
        error={isWrong ? 'تاریخ را به شکل ۱۴۰۵/۰۷/۰۱ بنویسید.' : undefined}
      />
      <Row wrap>
        {LAST_DAYS.map((days) => (
          <Chip
            key={days}
            label={`${fa(days)} روز اخیر`}
            onPress={() => setDate(jdate(addDays(isoDay(), -days)))}
          />
        ))}
        {date !== '' && <Chip label="بدون تاریخ" onPress={() => setDate('')} />}
      </Row>
    </FilterFrame>
  );
}
