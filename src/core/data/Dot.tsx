import { View } from 'react-native';
import { useTheme } from '@/core/theme';
import type { LevelName } from './level';

export type DotProps = { size?: number } & (
  | { color: string; tone?: never }
  | { tone: LevelName; color?: never }
);

export function Dot({ size = 8, color, tone }: DotProps) {
  const { c } = useTheme();
  const level = tone === 'ok' ? c.green : tone === 'warn' ? c.amber : c.red;
  return (
    <View style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: color ?? level }} />
  );
}
