import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { rows } from '@/core/reads';
import { Badge, type BadgeProps } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type ProductLine, wholeLine } from '../ProductLine';
import { Pairs } from './Pairs';

interface LineRowProps {
  line: ProductLine;
  /** What the organisation tells of it: managers, capacity, whether it is active. */
  org: ProductLine | undefined;
  isSimilar: boolean;
  last: boolean;
  /** There is another line to merge it into. */
  canMerge: boolean;
  /** It is being activated or deactivated. */
  busy: boolean;
  onEdit: () => void;
  onMerge: () => void;
  onActivate: () => unknown;
}

export function LineRow({ line: sent, org, isSimilar, last, canMerge, busy, ...on }: LineRowProps) {
  const { c } = useTheme();
  const line = wholeLine(sent);
  return (
    <View style={[styles.row, last ? styles.last : { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <Row wrap>
        <T bold ltr>
          {line.name}
        </T>
        {isSimilar && <Badge tone="amber" label="نام مشابه" />}
      </Row>
      <Row wrap gap={space.s1}>
        <Badge label={`${fa(line.reps ?? 0)} مدرپ`} />
        {line.unit ? <Badge tone="teal" label={`واحد: ${line.unit}`} /> : <Badge label="بدون واحد" />}
        {line.rules ? (
          <Badge tone="blue" label={`${fa(line.rules)} قاعده ویژه`} />
        ) : (
          <Badge label="قواعد شرکت" />
        )}
        {line.products != null && <Badge {...productsBadge(line)} />}
        {org && <OrgBadges line={org} />}
      </Row>
      <Pairs>
        <Button
          small
          icon="tune-variant"
          title="قواعد این لاین"
          onPress={() => openPage({ pathname: '/admin/auto-rules', params: { line: String(line.id) } })}
        />
        <Button small kind="ghost" icon="pencil-outline" title="نام و واحد" onPress={on.onEdit} />
        {canMerge && <Button small kind="ghost" icon="call-merge" title="ادغام" onPress={on.onMerge} />}
        {org && (
          <Button
            small
            kind="ghost"
            icon="cog-outline"
            title="صفحه لاین"
            onPress={() => openPage({ pathname: '/admin/line/[id]', params: { id: line.id } })}
          />
        )}
        {org && (
          <Button
            small
            kind="ghost"
            icon={org.active ? 'eye-off-outline' : 'eye-outline'}
            title={org.active ? 'غیرفعال' : 'فعال'}
            busy={busy}
            onPress={on.onActivate}
          />
        )}
      </Pairs>
    </View>
  );
}

function productsBadge({ products, guessed, reps }: ProductLine): BadgeProps {
  if (products) return { label: `${fa(products)} محصول`, tone: 'teal' };
  return {
    label: guessed ? `بدون محصول (${fa(guessed)} محصول حدسی)` : 'بدون محصول',
    // a line that nobody sells needs none
    tone: reps ? 'amber' : 'neutral',
  };
}

function OrgBadges({ line }: { line: ProductLine }) {
  const managers = rows(line.managers);
  return (
    <>
      {managers.length === 0 && <Badge tone="amber" label="بدون مدیر" />}
      {managers.map(({ id, name }) => (
        <Badge key={id} tone="blue" label={`مدیر: ${name}`} />
      ))}
      {line.t_visits != null && <Badge label={`ظرفیت ماهانه ${fa(line.t_visits)}`} />}
      {!line.active && <Badge label="غیرفعال" />}
    </>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s2, paddingVertical: space.s4 },
  last: { paddingBottom: 0 },
});
