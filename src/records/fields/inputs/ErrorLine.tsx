import { T } from '@/core/text';
import { useTheme } from '@/core/theme';

/** What is wrong with the control above it. */
export function ErrorLine({ text }: { text: string | null | undefined }) {
  const { c } = useTheme();
  return text ? (
    <T v="xs" color={c.red} aria-live="polite">
      {text}
    </T>
  ) : null;
}
