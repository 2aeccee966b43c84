import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field, Select } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { useCloseGuard } from '@/core/navigation';
import { useConfirm, useReasonPrompt } from '@/core/prompts';
import { Popover, Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { space, type ToneName } from '@/core/theme';
import { useToast } from '@/core/toast';

const tones: ToneName[] = ['green', 'amber', 'red', 'blue', 'neutral', 'teal', 'violet'];

const LONG =
  'ویزیت دکتر سیده‌فاطمه‌زهرا موسوی‌نژاد خراسانی اصفهانی ذخیره شد و با برگشتن اینترنت فرستاده می‌شود؛ تا آن زمان برنامه را پاک نکنید.';

const options = ['مطب', 'بیمارستان', 'درمانگاه'].map((label) => ({ value: label, label }));

const lines = Array.from({ length: 12 }, (_, index) => `خط ${fa(index + 1)}`);

export default function Sheets() {
  const toast = useToast();
  const confirm = useConfirm();
  const reason = useReasonPrompt();
  const anchor = useRef<View>(null);
  const [open, setOpen] = useState<'short' | 'long' | 'full' | 'popover' | null>(null);
  const [place, setPlace] = useState('مطب');
  const [answer, setAnswer] = useState('پاسخ');
  const close = () => setOpen(null);
  const [note, setNote] = useState('');
  const closeForm = useCloseGuard(note !== '', 'یادداشتی که نوشته‌اید از بین می‌رود.', () => {
    setNote('');
    close();
  });

  const ask = async () =>
    setAnswer(
      (await confirm('حذف ویزیت', 'این ویزیت و عکس‌های آن برای همیشه پاک می‌شود.', 'حذف')) ? 'بله' : 'نه',
    );
  const askTwice = () => {
    void reason.ask('ویزیت نخست', 'دورتر از مطب ثبت شده است.');
    void reason.ask('ویزیت دوم', 'یک روز دیر ثبت شده است.');
  };
  const askReason = async () =>
    setAnswer((await reason.ask('ثبت با تأخیر', 'بنویسید چرا این ویزیت دیر ثبت می‌شود.')) ?? 'بی‌پاسخ');

  return (
    <>
      <Card>
        <CardHeader title="Sheet, Popover, useConfirm, useReasonPrompt" />
        <Row wrap>
          <Button title="Sheet" onPress={() => setOpen('short')} />
          <Button title="Sheet, footer" onPress={() => setOpen('long')} />
          <Button title="Sheet, full" onPress={() => setOpen('full')} />
          <Button title="useConfirm" onPress={ask} />
          <Button title="useReasonPrompt" onPress={askReason} />
          <Button title="دو پرسش با هم" onPress={askTwice} />
          <View ref={anchor} collapsable={false}>
            <Button title="Popover" onPress={() => setOpen('popover')} />
          </View>
        </Row>
        <T muted>{answer}</T>
      </Card>

      <Card>
        <CardHeader title="useToast" />
        <Row wrap>
          {tones.map((tone) => (
            <Button key={tone} small title={tone} onPress={() => toast('ویزیت ثبت شد.', tone)} />
          ))}
          <Button small title="متن بلند" onPress={() => toast(LONG, 'amber')} />
          <Button
            small
            title="با بازگردانی"
            onPress={() =>
              toast('یادداشت پاک شد.', 'green', {
                label: 'بازگردانی',
                onPress: () => toast('برگشت.', 'blue'),
              })
            }
          />
        </Row>
      </Card>

      <Sheet open={open === 'short'} onClose={close} title="جزئیات ویزیت">
        <T>{LONG}</T>
        <Button title="پیام" onPress={() => toast('پیام روی برگه')} />
      </Sheet>
      <Sheet
        open={open === 'long'}
        onClose={closeForm}
        title="ویرایش مشتری با نامی که در یک خط جا نمی‌شود و باید بشکند"
        footer={<Button kind="primary" title="ذخیره" onPress={() => toast(LONG, 'amber')} />}
      >
        <Select label="نوع مکان" value={place} options={options} onChange={setPlace} />
        <Field label="یادداشت" value={note} onChangeText={setNote} />
        {lines.map((label) => (
          <Field key={label} label={label} />
        ))}
      </Sheet>
      <Sheet
        full
        open={open === 'full'}
        onClose={close}
        title="جای مطب روی نقشه"
        footer={<Button kind="primary" title="تأیید این نقطه" onPress={() => toast('ثبت شد.')} />}
      >
        <View style={styles.map} />
      </Sheet>
      <Popover open={open === 'popover'} onClose={close} anchor={anchor}>
        <View style={styles.panel}>
          <T>{LONG}</T>
          <Button title="بستن" onPress={close} />
        </View>
      </Popover>
      {reason.node}
    </>
  );
}

const styles = StyleSheet.create({
  map: { flex: 1, backgroundColor: '#55bfa6' },
  panel: { gap: space.s3, padding: space.s3 },
});
