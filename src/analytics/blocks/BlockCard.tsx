import type { Href } from 'expo-router';
import { StyleSheet } from 'react-native';
import { TextLink } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { type BiBlock, type BlockEnv, mockFrame, useOpenDrill } from '../context';
import { BlockBody } from './BlockBody';
import { blockDrill, moreHref } from './blockRules';

/** One block of a page: its title, the way to its records, and whatever its kind shows. */
export function BlockCard({ b, env }: { b: BiBlock; env: BlockEnv }) {
  const { c } = useTheme();
  const openDrill = useOpenDrill(env.ctx, env.view);
  const { title, note, more, mock } = b;
  const drill = blockDrill(b);
  return (
    <Card style={mock && mockFrame(c)}>
      <CardHeader
        title={title}
        n={b.kind === 'list' ? (b.total ?? b.items.length) : null}
        end={
          drill && (
            <Press
              role="link"
              aria-label={`مشاهده رکورد‌های ${title}`}
              hitSlop={7}
              onPress={() => openDrill(drill, title)}
              style={({ pressed }) => [
                styles.records,
                { backgroundColor: c.blueSoft },
                pressed && styles.pressed,
              ]}
            >
              <T v="small" color={c.blue}>
                رکورد‌ها
              </T>
              <Icon name="chevron-left" size={16} color={c.blue} />
            </Press>
          )
        }
      />
      <BlockBody b={b} env={env} />
      {note ? (
        <T v="xs" muted>
          {note}
        </T>
      ) : null}
      {more?.href && (
        <TextLink
          label={`${more.label} ←`}
          onPress={() => openPage(moreHref(more.href, env.context?.period?.key) as Href)}
        />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  records: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 30,
    borderRadius: radius.pill,
    paddingStart: space.s3,
    paddingEnd: space.s2,
  },
  pressed: { opacity: 0.7 },
});
