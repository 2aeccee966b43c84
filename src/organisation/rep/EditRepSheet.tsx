import { StyleSheet, View } from 'react-native';
import { Button, Field, type FieldProps, Select, Toggle } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { useTyped } from '@/core/newest';
import { Sheet, useOpening } from '@/core/sheets';
import { Banner, FailureBanner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type ManagerChoice, managerOptions } from '../managerLabel';
import { plainInput } from '../passwords';
import type { RepRecord } from './RepRecord';
import { errorsOf, formOf, isManager, isOwnCapacity, lineOptions, type RepForm } from './repForm';
import { useRepSave } from './useRepSave';

interface EditRepSheetProps {
  open: boolean;
  onClose: () => void;
  rep: RepRecord;
  admin: boolean;
  managers: readonly ManagerChoice[];
  /** Names of the lines that the user may give. */
  lines?: readonly string[];
}

/** A rep's name, targets, line and manager. */
export function EditRepSheet(props: EditRepSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <EditFormSheet key={count} {...props} />;
}

const TARGETS = [
  { part: 't_visits', label: 'ظرفیت ماهانه ویزیت' },
  { part: 't_nf', label: 'هدف NF' },
  { part: 't_coverage', label: 'هدف پوشش (٪)' },
  { part: 't_double', label: 'هدف Double' },
] as const;

function EditFormSheet({ open, onClose, rep, admin, managers, lines = [] }: EditRepSheetProps) {
  const typed = useTyped(formOf(rep));
  const { form, set } = typed;
  const errors = errorsOf(rep, form);
  const isOwn = isOwnCapacity(rep, form);
  const save = useRepSave({ rep, typed, managers, open, onClose });
  const close = useCloseGuard(typed.isChanged, DROPS_CHANGES, onClose, save.isPending);

  const text = (part: Exclude<keyof RepForm, 'own' | 'active'>): FieldProps => ({
    value: form[part],
    error: errors[part],
    onChangeText: (typed) => set({ [part]: typed }),
  });

  return (
    <Sheet
      open={open}
      onClose={close}
      title="اهداف و تنظیمات"
      footer={
        <Button
          kind="primary"
          title="ذخیره"
          busy={save.isPending}
          disabled={Object.keys(errors).length > 0}
          onPress={() => save.send()}
        />
      }
    >
      <FailureBanner text={save.failure} />
      <Stale on={save.isPending} gap={space.s3}>
        {isManager(rep) ? (
          <Banner icon="information-outline">نام، نام کاربری و فعال‌بودن این مدیر در صفحه مدیران است.</Banner>
        ) : (
          <Field label="نام" maxLength={80} {...text('name')} />
        )}
        <Row wrap style={styles.fields}>
          {!isManager(rep) && (
            <View style={styles.wide}>
              <Field
                {...plainInput}
                label="نام کاربری"
                maxLength={32}
                {...text('username')}
                onChangeText={(typed) => set({ username: typed.toLowerCase() })}
              />
            </View>
          )}
          <View style={styles.wide}>
            <Field label="استان" maxLength={60} {...text('region')} />
          </View>
        </Row>
        <Row wrap style={styles.fields}>
          {TARGETS.map(({ part, label }) => (
            <View key={part} style={styles.number}>
              <Field
                label={label}
                keyboardType="number-pad"
                maxLength={6}
                {...text(part)}
                // as the record's stand there: the same number typed again is no change
                onChangeText={(typed) => set({ [part]: fa(typed) })}
              />
            </View>
          ))}
        </Row>
        {form.line !== '' && (
          <Toggle
            label="ظرفیت ویژه این مدرپ"
            hint={
              isOwn
                ? 'ظرفیت ماهانه او همین عدد می‌ماند، هرچه ظرفیت لاین باشد.'
                : 'ظرفیت ماهانه او پیش‌فرض لاین است و با آن تغییر می‌کند.'
            }
            value={isOwn}
            onChange={(own) => set(own ? { own } : { own, t_visits: fa(rep.t_visits) })}
          />
        )}
        <Field label="منطقه" {...text('area')} />
        {!admin && lines.length === 0 ? (
          <View style={styles.note}>
            <Field label="لاین" editable={false} value={form.line || 'بدون لاین'} />
            <T v="small" muted>
              لاینی به شما سپرده نشده است؛ لاین مدرپ را واحد برنامه‌ریزی تعیین می‌کند.
            </T>
          </View>
        ) : (
          <Select
            label="لاین"
            value={form.line}
            options={lineOptions(rep, form.line, lines, admin).map((line) => ({
              value: line,
              label: line || 'بدون لاین',
            }))}
            onChange={(line: string) => set({ line })}
          />
        )}
        {admin && !isManager(rep) && (
          <Select
            label="مدیر"
            value={form.manager_id || null}
            placeholder={form.manager_id ? 'مدیر کنونی' : 'بدون مدیر'}
            allowEmpty="بدون مدیر"
            options={managerOptions(managers)}
            onChange={(manager_id: string | null) => set({ manager_id: manager_id ?? '' })}
          />
        )}
        {!isManager(rep) && (
          <Toggle
            label="فعال"
            hint="مدرپ غیرفعال نمی‌تواند وارد شود."
            value={form.active}
            onChange={(active) => set({ active })}
          />
        )}
      </Stale>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fields: { alignItems: 'flex-start', rowGap: space.s3 },
  wide: { flexGrow: 1, flexBasis: 140 },
  number: { flexGrow: 1, flexBasis: 120 },
  note: { gap: space.s1 },
});
