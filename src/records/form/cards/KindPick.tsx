import { View } from 'react-native';
import { Chip, Select } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import type { Defs } from '@/records/definitions';
import { ErrorLine, Labelled, MOST_CHIPS, offeredItems } from '@/records/fields/inputs';

interface KindPickProps {
  label: string;
  /** The named list that it is chosen from. */
  list: string;
  value: string;
  onChange: (key: string) => void;
  /** A kind can't be taken back, only exchanged. */
  always: boolean;
  defs: Defs | undefined;
  error: string | undefined;
}

/** What kind of event it is. */
export function KindPick({ label, list, value, onChange, always, defs, error }: KindPickProps) {
  const items = offeredItems(defs, list, [value]);
  return (
    <View>
      {items.length > MOST_CHIPS ? (
        <Select
          label={label}
          value={value}
          options={items.map((item) => ({ value: item.key, label: item.label }))}
          placeholder={`انتخاب ${label}`}
          onChange={onChange}
        />
      ) : (
        <Labelled label={label}>
          {items.length ? (
            <Row wrap>
              {items.map(({ key, label }) => (
                <Chip
                  key={key}
                  label={label}
                  on={key === value}
                  onPress={() => onChange(key === value && !always ? '' : key)}
                />
              ))}
            </Row>
          ) : (
            <T v="small" muted>
              {`فهرست «${label}» هنوز روی گوشی نیست؛ با اتصال به اینترنت گرفته می‌شود.`}
            </T>
          )}
        </Labelled>
      )}
      <ErrorLine text={error} />
    </View>
  );
}
