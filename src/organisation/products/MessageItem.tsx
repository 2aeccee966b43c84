import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { ClampText } from '@/core/data';
import { fa, jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { ProductMessage } from './ProductsData';

interface MessageItemProps {
  message: ProductMessage;
  /** The category's name. */
  category: string | undefined;
  canEdit: boolean;
  busy: boolean;
  onEdit: () => void;
  onFlip: () => unknown;
  last: boolean;
}

export function MessageItem({ message, category, canEdit, busy, onEdit, onFlip, last }: MessageItemProps) {
  const { c } = useTheme();
  const { type, text, version, updated_at, source, active } = message;
  const facts = [
    `نسخه ${fa(version)}`,
    updated_at && jdate(updated_at),
    source === 'kivos' ? 'کیوس' : 'پنل',
    !active && 'غیرفعال',
  ];
  return (
    <View style={[styles.item, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <View style={[styles.texts, !active && styles.inactive]}>
        <Row wrap>
          <Badge tone="blue" label={type} />
          {!!category && <Badge tone="violet" label={category} />}
          <T v="xs" muted>
            {facts.filter(Boolean).join(' | ')}
          </T>
        </Row>
        <ClampText text={text ?? ''} lines={4} v="body" />
      </View>
      {canEdit && (
        <Row>
          <Button small kind="ghost" icon="pencil-outline" title="ویرایش" onPress={onEdit} />
          <Button small title={active ? 'غیرفعال کردن' : 'فعال کردن'} busy={busy} onPress={onFlip} />
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  item: { gap: space.s2, paddingVertical: space.s3 },
  texts: { gap: space.s2 },
  inactive: { opacity: 0.6 },
});
