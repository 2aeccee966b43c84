import type { Href } from 'expo-router';
import { TextLink } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { TodoKind } from '../AdminHomeData';

interface WaitingProps {
  kinds: readonly TodoKind[];
  /** Nothing at all waits, of whatever kind. */
  isFree: boolean;
}

/** How much of each kind waits, in one line. */
export function Waiting({ kinds, isFree }: WaitingProps) {
  const { c } = useTheme();
  const waiting = kinds.filter(({ n }) => !!n && n > 0);
  if (waiting.length === 0)
    return (
      isFree && (
        <Card>
          <T v="small" color={c.green}>
            کاری منتظر شما نیست.
          </T>
        </Card>
      )
    );
  return (
    <Card>
      <Row wrap gap={space.s2}>
        <T v="small" muted>
          منتظر شما:
        </T>
        {waiting.map(({ kind, noun, link, n }, at) => {
          const text = `${fa(n)} ${noun}`;
          return (
            <Row key={kind} gap={space.s1}>
              {at > 0 && (
                <T v="small" muted>
                  ·
                </T>
              )}
              {link ? (
                <TextLink bold label={text} onPress={() => openPage(link as Href)} />
              ) : (
                <T v="small" bold>
                  {text}
                </T>
              )}
            </Row>
          );
        })}
      </Row>
    </Card>
  );
}
