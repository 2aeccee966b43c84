import { Button } from '@/core/controls';
import { Card, Screen } from '@/core/layout';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';

export default function Page() {
  const toast = useToast();
  return (
    <Screen
      title="دکتر سید محمدحسین علوی‌نژاد طباطبایی اصفهانی"
      footer={<Button title="ثبت" kind="primary" onPress={() => toast('ثبت شد.')} />}
    >
      <Card>
        <T>عنوان این صفحه از خود آن می‌آید.</T>
      </Card>
    </Screen>
  );
}
