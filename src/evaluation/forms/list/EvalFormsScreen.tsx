import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { Row, Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useApi } from '@/core/reads';
import { Banner, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { useUser } from '@/services/session';
import { type SentEvalFormsPage, wholeForms } from '../wholeForms';
import { FormCard } from './FormCard';
import { RepSees } from './RepSees';

/** The forms with which double visits are evaluated. */
export function EvalFormsScreen() {
  const read = useApi<SentEvalFormsPage>('/admin/eval-forms');
  const page = read.data && wholeForms(read.data);
  const isAdmin = useUser().role === 'admin';
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {({ rep_sees }) => (
          <>
            <RepSees on={rep_sees} isAdmin={isAdmin} />
            {isAdmin ? (
              <Row>
                <T v="small" muted style={styles.note}>
                  هر ذخیره نسخه تازه‌ای می‌سازد؛ ارزیابی‌های ثبت‌شده با نسخه خودشان می‌مانند.
                </T>
                <Button
                  small
                  kind="primary"
                  icon="plus"
                  title="فرم تازه"
                  onPress={() => openPage({ pathname: '/admin/eval-form/[code]', params: { code: 'new' } })}
                />
              </Row>
            ) : (
              <Banner icon="eye-outline">
                فرم‌ها را واحد برنامه‌ریزی (ادمین) تغییر می‌دهد؛ این صفحه برای شما فقط خواندنی است.
              </Banner>
            )}
            {page?.forms.map((form) => (
              <FormCard key={form.code} form={form} ctypes={page.ctypes} isAdmin={isAdmin} />
            ))}
          </>
        )}
      </QueryView>
    </Screen>
  );
}

const styles = StyleSheet.create({ note: { flex: 1 } });
