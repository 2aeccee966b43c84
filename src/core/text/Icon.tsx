import every from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json';
import { Text } from 'react-native';
import { useTheme } from '@/core/theme';
import used from './icons.json';

export type IconName = keyof typeof every;

export interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
}

const inTable = (table: Record<string, number>, name: string) =>
  Object.hasOwn(table, name) ? table[name] : undefined;

/** The table of all seven thousand is loaded only for a name that the app itself doesn't use. */
const codeOf = (name: string): number | undefined => inTable(used, name) ?? inTable(every, name);

const BLANK = 0x20;

/** Decoration: whoever can be pressed carries the spoken label. */
export function Icon({ name, size = 20, color }: IconProps) {
  const { c } = useTheme();
  return (
    <Text
      aria-hidden
      selectable={false}
      allowFontScaling={false}
      style={{ fontFamily: 'material-community', fontSize: size, color: color ?? c.muted }}
    >
      {String.fromCodePoint(codeOf(name) ?? BLANK)}
    </Text>
  );
}

/** The server names icons too; one that this build lacks must not be asked for. */
export const hasIcon = (name: string): name is IconName => codeOf(name) !== undefined;
