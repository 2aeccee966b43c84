import type { Href } from 'expo-router';
import { TextLink } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { TodoKind } from '../AdminHomeData';

/** How much of each kind waits, in one line. */
export function Waiting({ kinds }: { kinds: readonly TodoKind[] }) {
  const { c } = useTheme();
  const waiting = kinds.filter(({ n }) => !!n && n > 0);
  if (waiting.length === 0)
    return (
      <Card>
        <T v="small" color={c.green}>
          کاری منتظر شما نیست.
        </T>
      </Card>
    );
  return (
    <Card>
      <Row wrap gap={space.s3}>
        <T v="small" muted>
          منتظر شما:
        </T>
        {waiting.map(({ kind, noun, link, n }) => {
          const text = `${fa(n)} ${noun}`;
          return link ? (
            <TextLink key={kind} label={text} onPress={() => openPage(link as Href)} />
          ) : (
            <T key={kind} v="small" bold>
              {text}
            </T>
          );
        })}
      </Row>
    </Card>
  );
}
