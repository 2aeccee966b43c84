import { StyleSheet, View } from 'react-native';
import { Field, Select } from '@/core/controls';
import { Row } from '@/core/layout';
import type { FilterChoices, RepFilter } from './repFilter';

interface FilterBarProps {
  filter: RepFilter;
  choices: FilterChoices;
  onChange: (filter: RepFilter) => void;
}

const SELECTS = [
  { part: 'manager', options: 'managers', placeholder: 'مدیر', all: 'همه مدیران' },
  { part: 'line', options: 'lines', placeholder: 'لاین', all: 'همه لاین‌ها' },
  { part: 'unit', options: 'units', placeholder: 'واحد', all: 'همه واحد‌ها' },
] as const;

export const FilterBar = ({ filter, choices, onChange }: FilterBarProps) => (
  <Row wrap style={styles.bar}>
    <View style={styles.text}>
      <Field
        aria-label="جست‌وجوی مدرپ"
        placeholder="جست‌وجوی نام، نام کاربری یا کد"
        maxLength={60}
        autoCorrect={false}
        value={filter.text}
        onChangeText={(text) => onChange({ ...filter, text })}
      />
    </View>
    {SELECTS.map(
      ({ part, options, placeholder, all }) =>
        choices[options].length > 0 && (
          <View key={part} style={styles.select}>
            <Select
              placeholder={placeholder}
              allowEmpty={all}
              value={filter[part]}
              options={choices[options]}
              onChange={(chosen: string | null) => onChange({ ...filter, [part]: chosen })}
            />
          </View>
        ),
    )}
  </Row>
);

const styles = StyleSheet.create({
  bar: { alignItems: 'flex-start' },
  text: { flexGrow: 2, flexBasis: 220 },
  select: { flexGrow: 1, flexBasis: 100 },
});
