import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { api } from '@/core/client';
import { Button } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { fa, jdate } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { asSeen } from '@/core/newest';
import { Press } from '@/core/press';
import { useConfirm } from '@/core/prompts';
import { rows, useAction } from '@/core/reads';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { EvalForm, EvalFormsPage } from '@/evaluation/EvalForm';
import { formPath, PATHS } from '../paths';
import { DimWeights } from './DimWeights';
import { levelTexts } from './levelTexts';
import { Versions } from './Versions';

interface FormCardProps {
  form: EvalForm;
  ctypes: EvalFormsPage['ctypes'];
  isAdmin: boolean;
}

export function FormCard({ form, ctypes, isAdmin }: FormCardProps) {
  const { c } = useTheme();
  const toast = useToast();
  const fail = useFailToast();
  const confirm = useConfirm();
  const [isWhole, setWhole] = useState(false);
  const [showsVersions, setShowsVersions] = useState(false);
  const { code, title, ctype, line, spec } = form;
  const versionIn = ({ forms }: Pick<EvalFormsPage, 'forms'>) =>
    (rows(forms).find((one) => one.code === code) ?? form).version;
  const retire = useAction(
    async () => {
      await asSeen({ path: '/admin/eval-forms', seen: { forms: [form] }, part: versionIn });
      return api.delete<{ message: string }>(formPath(code));
    },
    { invalidate: PATHS, untilRead: true, onSuccess: ({ message }) => toast(message) },
  );
  const ask = async () => {
    const isSure = await confirm(
      'کنار گذاشتن فرم',
      `«${title}» دیگر برای ارزیابی‌های تازه به کار نمی‌رود؛ ارزیابی‌های ثبت‌شده با آن می‌مانند.`,
      'کنار گذاشتن',
    );
    if (isSure) retire.mutate(undefined, { onError: fail });
  };
  const open = (view?: 'preview') =>
    openPage({ pathname: '/admin/eval-form/[code]', params: { code, ...(view && { view }) } });

  // what there is for customers without a form of their own
  const isBase = ctype === 'doctor' && !line;
  const count = spec.dims.reduce((sum, { criteria }) => sum + criteria.length, 0);
  const facts = [
    `${fa(spec.dims.length)} بعد`,
    `${fa(count)} معیار`,
    `${fa(form.evaluations)} ارزیابی`,
    jdate(form.created_at),
  ];
  return (
    <Card>
      <Row style={styles.top}>
        <T v="title" role="heading" style={styles.title}>
          {title}
        </T>
        <Badge tone="blue" label={`نسخه ${fa(form.version)}`} />
      </Row>
      <Row wrap gap={space.s1}>
        <Badge tone="teal" label={ctypes[ctype] ?? ctype} />
        <Badge label={line || 'همه لاین‌ها'} />
        <T v="small" muted>
          {facts.join(' | ')}
        </T>
      </Row>
      <DimWeights spec={spec} whole={isWhole} />
      <Press
        role="button"
        aria-expanded={isWhole}
        hitSlop={10}
        onPress={() => setWhole(!isWhole)}
        style={styles.fold}
      >
        <T v="small" color={c.blue}>
          {isWhole ? 'بستن معیار‌ها' : 'نمایش معیار‌ها'}
        </T>
        <Icon name={isWhole ? 'chevron-up' : 'chevron-down'} size={16} color={c.blue} />
      </Press>
      <T v="small" muted>
        {`سطح‌ها: ${levelTexts(spec).join(' | ')}`}
      </T>
      <Row wrap>
        {isAdmin && <Button small icon="pencil-outline" title="ویرایش (نسخه تازه)" onPress={() => open()} />}
        <Button small icon="eye-outline" title="پیش‌نمایش" onPress={() => open('preview')} />
        <Button
          small
          icon="history"
          title={`نسخه‌ها (${fa(form.versions)})`}
          onPress={() => setShowsVersions(true)}
        />
        {isAdmin && !isBase && (
          <Button small kind="danger" title="کنار گذاشتن" busy={retire.isPending} onPress={ask} />
        )}
      </Row>
      <Versions form={form} open={showsVersions} onClose={() => setShowsVersions(false)} />
    </Card>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'flex-start' },
  title: { flex: 1 },
  fold: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: space.s1 },
});
