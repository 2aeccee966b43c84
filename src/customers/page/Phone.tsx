import { TextLink } from '@/core/controls';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { firstPhone } from './firstPhone';
import { useCall } from './useCall';

/** A phone text, which may hold several numbers: the first one is dialled. */
export function Phone({ n }: { n: string | null | undefined }) {
  const call = useCall();
  const number = firstPhone(n);
  if (!number) return <T v="small">—</T>;
  return <TextLink ltr label={fa(n)} onPress={() => call(number)} />;
}
