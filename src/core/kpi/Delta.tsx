import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { type Change, changeText } from './changeText';

/** How a figure has changed since the period before. */
export function Delta(change: Change) {
  const { c } = useTheme();
  const { text, good } = changeText(change);
  return (
    <T v="xs" color={good === undefined ? c.muted : good ? c.green : c.red}>
      {text}
    </T>
  );
}
