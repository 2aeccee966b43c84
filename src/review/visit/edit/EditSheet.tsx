import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { JalaliField } from '@/core/dates';
import { en, fa } from '@/core/format';
import { Row } from '@/core/layout';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { OverNotice } from '@/core/newest';
import { useApi } from '@/core/reads';
import { Sheet } from '@/core/sheets';
import { Banner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { Visit } from '@/review/VisitDetail';
import { CustomerPicker, refOf, splitRef } from '@/services/customers';
import { cleanFormData, type VisitFormData } from '@/visits/state';
import { ReportFields } from './ReportFields';
import { useVisitEdit } from './useVisitEdit';

interface EditSheetProps {
  v: Visit;
  /** The visit can't be corrected any more, or was taken back on another phone. */
  isLate: boolean;
  onTyped: (isTyped: boolean) => void;
  onClose: () => void;
}

/** Corrects a recorded visit. */
export function EditSheet({ v: newest, isLate, onTyped, onClose }: EditSheetProps) {
  const { c } = useTheme();
  const form = useVisitEdit(newest, onClose);
  const { v, start, edit, set, own, asked } = form;
  const customer = edit.customer ?? { id: refOf(v.ctype, v.cid), label: v.customer?.title ?? '' };
  const ref = splitRef(customer.id);
  const { data } = useApi<VisitFormData>(ref && '/visit-form', { ...ref }, { staleTime: 60_000 });
  const note = form.timeError ?? own.unfinished ?? (own.isHeld ? own.issue : undefined);
  const { isChanged, isSaving } = form;
  useEffect(() => {
    onTyped(isChanged);
    return () => onTyped(false);
  }, [onTyped, isChanged]);
  // the own save may end it too
  const isOver = isLate && !isSaving;
  const close = useCloseGuard(isChanged, DROPS_CHANGES, onClose, isSaving);
  return (
    <Sheet
      open
      onClose={close}
      title={`ویرایش ویزیت #${fa(v.id)}`}
      footer={
        <View style={styles.column}>
          {isOver && <OverNotice why="این ویزیت دیگر ویرایش نمی‌شود" />}
          {note && !isOver ? (
            <T v="small" center color={form.timeError ? c.red : c.muted} aria-live="polite">
              {note}
            </T>
          ) : null}
          <Button
            kind="primary"
            icon="content-save-outline"
            title="ذخیره تغییرات"
            busy={isSaving}
            disabled={isOver || form.mayNotSave}
            onPress={form.send}
          />
        </View>
      }
    >
      <Stale on={isSaving} gap={space.s3}>
        <CustomerPicker value={customer} onChange={(picked) => set({ customer: picked })} />
        <Row style={styles.times}>
          <View style={styles.day}>
            <JalaliField label="روز" value={edit.day} onChange={(day) => set({ day })} />
          </View>
          <View style={styles.time}>
            <Field
              label="ساعت ورود"
              placeholder="۱۰:۳۰"
              keyboardType="numeric"
              maxLength={5}
              value={fa(edit.time)}
              onChangeText={(time) => set({ time: en(time) })}
            />
          </View>
          <View style={styles.time}>
            <Field
              label="مدت (دقیقه)"
              keyboardType="number-pad"
              maxLength={3}
              value={fa(edit.duration)}
              onChangeText={(duration) => set({ duration: en(duration).replace(/\D/g, '') })}
            />
          </View>
        </Row>
        <ReportFields
          start={start}
          edit={edit}
          set={set}
          data={data && cleanFormData(data)}
          isDoctor={ref?.ctype === 'doctor'}
        />
        {own.node}
        {own.issue && own.issue !== note ? (
          <T v="small" muted>
            {own.issue}
          </T>
        ) : null}
        {asked !== undefined && (
          <View style={styles.column}>
            <Banner tone="amber" icon="alert-outline">
              {asked}
            </Banner>
            <Field autoFocus label="علت" maxLength={300} value={form.reason} onChangeText={form.setReason} />
          </View>
        )}
      </Stale>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  times: { alignItems: 'flex-start' },
  day: { flex: 4 },
  time: { flex: 3 },
});
