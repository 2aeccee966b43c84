import { fa, jdate } from '@/core/format';
import { ListRow } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { SupportThread } from './types';

interface ThreadRowProps {
  t: SupportThread;
  /** It is the one on screen. */
  on: boolean;
  last: boolean;
  onPress: () => void;
}

export function ThreadRow({ t, on, last, onPress }: ThreadRowProps) {
  const { c } = useTheme();
  return (
    <ListRow
      start={<Icon name={on ? 'chat-processing' : 'chat-outline'} color={on ? c.teal : c.muted} />}
      title={
        <T v="small" bold={on} numberOfLines={1}>
          {t.title || 'گفتگو'}
        </T>
      }
      meta={
        <T v="xs" muted>
          {`${fa(t.n)} پیام · ${jdate(t.updated_at)}`}
        </T>
      }
      last={last}
      onPress={onPress}
    />
  );
}
