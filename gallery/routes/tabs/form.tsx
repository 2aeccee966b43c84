import { Button, Field } from '@/core/controls';
import { Card, Row, Screen } from '@/core/layout';
import { useToast } from '@/core/toast';

export default function FormScreen() {
  const toast = useToast();
  return (
    <Screen
      inTab
      footer={
        <Row>
          <Button title="ذخیره پیش‌نویس" grow onPress={() => toast('پیش‌نویس ذخیره شد.')} />
          <Button title="ثبت" kind="primary" grow onPress={() => toast('ثبت نشد.', 'red')} />
        </Row>
      }
    >
      <Card>
        {['نام', 'شهر', 'نشانی', 'تلفن', 'یادداشت', 'گزارش', 'نتیجه'].map((label) => (
          <Field key={label} label={label} multiline={label === 'گزارش'} />
        ))}
      </Card>
    </Screen>
  );
}
