import { View } from 'react-native';
import { Chip, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { space } from '@/core/theme';

interface UnitFieldProps {
  value: string;
  onChange: (unit: string) => void;
  /** Those in use. */
  units: readonly string[];
  placeholder: string;
}

/** The business unit of a line: one in use, or a new one. */
export const UnitField = ({ value, onChange, units, placeholder }: UnitFieldProps) => (
  <View style={{ gap: space.s2 }}>
    <Field label="واحد" maxLength={40} placeholder={placeholder} value={value} onChangeText={onChange} />
    {units.length > 0 && (
      <Row wrap>
        {units.map((unit) => (
          <Chip
            key={unit}
            label={unit}
            on={unit === value}
            onPress={() => onChange(unit === value ? '' : unit)}
          />
        ))}
      </Row>
    )}
  </View>
);
