import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { type Family, familyOfType, typeDef, useDefs } from '@/records/definitions';
import type { RecordsOutboxEntry } from './book';
import { dropRecord, kickRecords, NOT_DELETED, recordsOutbox, useRecordsQueue } from './queue';

export interface OutboxCardProps {
  /** Of which records. Those of a type that the phone no longer knows are always shown. */
  families: readonly Family[];
}

/** The records that wait on this phone, and those that the server refused. */
export function OutboxCard({ families }: OutboxCardProps) {
  const defs = useDefs();
  const onForm = recordsOutbox.useAwaited();
  const entries = useRecordsQueue().filter(({ id, body }) => {
    if (onForm.includes(id)) return false;
    const family = familyOfType(typeDef(defs, body.type));
    return !family || families.includes(family);
  });
  const refused = entries.filter(({ state }) => state === 'refused');
  const waiting = entries.length - refused.length;
  if (entries.length === 0) return null;
  return (
    <Card tone="warn">
      {waiting > 0 && (
        <>
          <T>{`${fa(waiting)} مورد در صف ارسال؛ با برگشتن اینترنت فرستاده می‌شود.`}</T>
          <Row wrap>
            <Button
              small
              icon="send-outline"
              title="ارسال اکنون"
              busy={entries.some(({ state }) => state === 'sending')}
              onPress={() => kickRecords(true)}
            />
          </Row>
        </>
      )}
      {refused.map((entry, at) => (
        <Refused
          key={entry.id}
          entry={entry}
          canOpen={typeDef(defs, entry.body.type) !== undefined}
          isFirst={at === 0 && waiting === 0}
        />
      ))}
    </Card>
  );
}

interface RefusedProps {
  entry: RecordsOutboxEntry;
  /** The phone still has its form. */
  canOpen: boolean;
  isFirst: boolean;
}

function Refused({ entry: { id, label, error }, canOpen, isFirst }: RefusedProps) {
  const { c } = useTheme();
  const confirm = useConfirm();
  const toast = useToast();
  const drop = async () => {
    const text = `«${label}» از گوشی حذف می‌شود و فرستاده نمی‌شود.`;
    if (!(await confirm('حذف از صف ارسال', text, 'حذف'))) return;
    if (!(await dropRecord(id))) toast(NOT_DELETED, 'red');
  };
  return (
    <View
      style={[
        styles.refused,
        !isFirst && { borderTopWidth: 1, borderTopColor: c.line2, paddingTop: space.s3 },
      ]}
    >
      <T bold>{label || 'مورد بی‌نام'}</T>
      <T v="small" color={c.red}>
        {`فرستاده نشد: ${error ?? ''}`}
      </T>
      <Row wrap>
        {canOpen && (
          <Button
            small
            icon="pencil-outline"
            title="باز کردن"
            onPress={() => openPage({ pathname: '/record/new', params: { queued: id } })}
          />
        )}
        <Button small kind="ghost" icon="delete-outline" title="حذف" onPress={drop} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({ refused: { gap: space.s2 } });
