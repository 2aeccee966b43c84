import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { T } from '@/core/text';
import type { RulePreview } from './AutoRule';

interface PreviewCardProps {
  p: RulePreview;
  title?: string;
}

/** How much the rules of a level would have left to the manager. */
export function PreviewCard({ p, title = 'اثر قواعد در ۳۰ روز گذشته' }: PreviewCardProps) {
  const kinds = Object.entries(p.by_kind ?? {});
  return (
    <Card>
      <CardHeader title={title} />
      {!!p.text && <T>{p.text}</T>}
      {kinds.length > 0 && (
        <Row wrap>
          {kinds.map(([kind, { label, after, before }]) => (
            <View key={kind} style={styles.tile}>
              <T v="xs" muted>
                {label}
              </T>
              <T bold>{fa(after)}</T>
              {after !== before && <T v="xs" muted>{`به جای ${fa(before)}`}</T>}
            </View>
          ))}
        </Row>
      )}
      <T v="xs" muted>
        عدد‌ها شمار مواردی است که با این قواعد به مدیر می‌رسید؛ «به جای» شمار آنها بدون تصمیم خودکار است.
      </T>
    </Card>
  );
}

const styles = StyleSheet.create({ tile: { flexGrow: 1, flexBasis: 120 } });
