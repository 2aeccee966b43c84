import { StyleSheet, View } from 'react-native';
import { fa, num } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { ALL_LINES, STATUS_FA, TypeIcon, UNPUBLISHED } from '../parts';
import type { ListedType } from '../TypeCatalogue';

interface TypeRowProps {
  t: ListedType;
  /** No divider under it. */
  last: boolean;
}

const factsOf = ({ family, version, lines, records }: ListedType) =>
  [
    family,
    version ? `نسخه ${fa(version)}` : 'هنوز منتشر نشده',
    lines.length > 0 ? lines.join('، ') : ALL_LINES,
    Number(records) ? `${num(records)} رکورد` : 'بدون رکورد',
  ].join(' · ');

export function TypeRow({ t, last }: TypeRowProps) {
  const { c } = useTheme();
  const { code, name, icon, colour, status, draft } = t;
  const isRetired = status === 'retired';
  const badge = STATUS_FA[status];
  return (
    <Press
      role="link"
      aria-label={name}
      onPress={() => openPage({ pathname: '/admin/type/[code]', params: { code } })}
      style={({ pressed }) => [
        styles.row,
        !last && { borderBottomWidth: 1, borderBottomColor: c.line2 },
        { opacity: pressed ? 0.6 : isRetired ? 0.7 : 1 },
      ]}
    >
      <TypeIcon icon={icon} colour={colour} />
      <View style={styles.texts}>
        <T muted={isRetired}>{name}</T>
        <T v="small" muted>
          {factsOf(t)}
        </T>
        <Row wrap gap={space.s1}>
          {badge && <Badge {...badge} />}
          {draft && status !== 'draft' && <Badge tone="amber" label={UNPUBLISHED} />}
        </Row>
      </View>
      <Icon name="chevron-left" size={18} />
    </Press>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    minHeight: 64,
    paddingVertical: space.s2,
  },
  texts: { flex: 1, gap: 2 },
});
