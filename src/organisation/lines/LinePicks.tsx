import { View } from 'react-native';
import { Chip } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { ProductLine } from '../ProductLine';
import { byUnit, isPicked, withPick } from './picks';

interface LinePicksProps {
  lines: readonly ProductLine[];
  picked: readonly number[];
  onChange: (picked: number[]) => void;
}

/** The lines that a manager holds, by unit. */
export const LinePicks = ({ lines, picked, onChange }: LinePicksProps) => (
  <View style={{ gap: space.s3 }}>
    {byUnit(lines).map(({ unit, active }) => (
      <View key={unit} style={{ gap: space.s2 }}>
        <T v="xs" muted>
          {unit ? `واحد ${unit}` : 'بدون واحد'}
        </T>
        <Row wrap>
          {active.map(({ id, name }) => (
            <Chip
              key={id}
              ltr
              label={name}
              on={isPicked(picked, id)}
              onPress={() => onChange(withPick(picked, id))}
            />
          ))}
        </Row>
      </View>
    ))}
  </View>
);
