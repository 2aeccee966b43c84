import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { ago, fa, hm, localStamp } from '@/core/format';
import { Row } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { NOT_DELETED } from '@/records/form/outbox';
import { useUser } from '@/services/session';
import { nameOf, waitingItems } from '@/visits/state';
import { BEING_SENT } from '../beingSent';
import { discardDraft } from '../discardDraft';
import type { DraftEntry } from '../types';
import { kickOutbox } from '../visitOutbox';
import { DraftBadge } from './DraftBadge';

/** When it was recorded, and what its report holds. */
function contentsOf({ s, at }: DraftEntry, today: string): string {
  const recorded = s.offline?.recordedAt;
  const saved = localStamp(at);
  const counted = (n: number, what: string) => n > 0 && `${fa(n)} ${what}`;
  return [
    recorded
      ? `ثبت ${ago(recorded, today)} ساعت ${hm(recorded)}`
      : `آخرین تغییر ${ago(saved, today)} ${hm(saved)}`,
    counted(s.clips.length, 'پیام صوتی'),
    counted(s.atts.length, 'پیوست'),
    s.reportText.trim() && 'متن گزارش',
    counted(waitingItems(s).length, 'فایل روی گوشی'),
  ]
    .filter(Boolean)
    .join(' · ');
}

interface DraftRowProps {
  entry: DraftEntry;
  open: () => void;
  last: boolean;
}

/** A visit that is on the phone alone, and what the rep can do with it. */
export function DraftRow({ entry, open, last }: DraftRowProps) {
  const { c } = useTheme();
  const { s, state, error } = entry;
  const name = nameOf(s.customer) || (s.customer ? 'مشتری انتخاب‌شده' : 'بدون مشتری');
  return (
    <View style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <Row style={styles.head}>
        <T bold style={styles.name}>
          {name}
        </T>
        <DraftBadge state={state} />
      </Row>
      <T v="small" muted>
        {contentsOf(entry, useToday())}
      </T>
      {state !== 'draft' && error && (
        <T v="small" color={c.red}>
          {error}
        </T>
      )}
      {state !== 'sending' && (
        <Row wrap>
          {state === 'draft' && <Button small kind="primary" icon="pencil" title="ادامه" onPress={open} />}
          {state === 'refused' && (
            <Button small kind="primary" icon="folder-open-outline" title="باز کردن" onPress={open} />
          )}
          {state === 'queued' && (
            <>
              <Button small icon="upload" title="ارسال اکنون" onPress={() => kickOutbox(true)} />
              <Button small kind="ghost" icon="pencil" title="ویرایش" onPress={open} />
            </>
          )}
          <Remove entry={entry} />
        </Row>
      )}
    </View>
  );
}

function Remove({ entry: { id, state, asked } }: { entry: DraftEntry }) {
  const { id: user } = useUser();
  const confirm = useConfirm();
  const toast = useToast();
  const [title, message] =
    state === 'draft'
      ? ['حذف پیش‌نویس', 'این پیش‌نویس و فایل‌های آن از گوشی پاک می‌شود.']
      : [
          'حذف ویزیت از صف',
          asked
            ? 'این ویزیت شاید به سرور رسیده باشد؛ با حذف، فقط از گوشی پاک می‌شود. اگر رسیده باشد، آن را در فهرست ویزیت‌ها می‌بینید.'
            : 'این ویزیت هنوز به سرور نرسیده است؛ با حذف، گزارش و فایل‌های آن از گوشی پاک می‌شود و برنمی‌گردد.',
        ];
  const remove = async () => {
    if (!(await confirm(title, message, 'حذف'))) return;
    // it may be on its way by now
    const outcome = await discardDraft(user, id);
    if (outcome === 'sending') toast(BEING_SENT, 'amber');
    if (outcome === 'unwritten') toast(NOT_DELETED, 'red');
  };
  return <Button small kind="ghost" icon="delete-outline" title="حذف" onPress={remove} />;
}

const styles = StyleSheet.create({
  row: { gap: space.s2, paddingVertical: space.s3 },
  head: { alignItems: 'flex-start' },
  name: { flex: 1 },
});
