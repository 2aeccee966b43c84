import { fa } from '@/core/format';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';

/** Nothing before the due day. */
export function Lateness({ late }: { late: number | null | undefined }) {
  const { c } = useTheme();
  if (late == null || late < 0) return null;
  return (
    <T v="small" color={late ? c.red : c.amber}>
      {late ? `${fa(late)} روز تأخیر` : 'امروز'}
    </T>
  );
}
