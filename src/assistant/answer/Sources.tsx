import { StyleSheet } from 'react-native';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { useUser } from '@/services/session';
import { sourcePage } from './sourcePage';

interface SourcesProps {
  items: readonly string[];
  /** The conversation's, or empty. */
  customer: string;
}

/** Where an answer has its facts from; what has a page in the app leads there. */
export function Sources({ items, customer }: SourcesProps) {
  if (items.length === 0) return null;
  return (
    <Row wrap gap={space.s1}>
      <T v="small" muted>
        منبع:
      </T>
      {items.map((label, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same source may be named twice
        <Source key={index} label={label} customer={customer} />
      ))}
    </Row>
  );
}

function Source({ label, customer }: { label: string; customer: string }) {
  const { c } = useTheme();
  const page = sourcePage(label, useUser().role === 'rep', customer);
  return (
    <Press
      role={page ? 'link' : undefined}
      disabled={!page}
      hitSlop={touch}
      onPress={() => page && openPage(page)}
      style={({ pressed }) => [styles.chip, { borderColor: c.line }, pressed && styles.pressed]}
    >
      <T v="small" muted={!page} color={page ? c.blue : undefined} style={styles.label}>
        {label}
      </T>
      {page && <Icon name="chevron-left" size={16} color={c.blue} />}
    </Press>
  );
}

const touch = { top: 7, bottom: 7 };

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    minHeight: 30,
    paddingHorizontal: space.s2,
    borderWidth: 1,
    borderRadius: radius.lg,
  },
  label: { flexShrink: 1 },
  pressed: { opacity: 0.6 },
});
