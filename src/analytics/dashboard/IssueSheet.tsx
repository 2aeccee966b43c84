import { useState } from 'react';
import { View } from 'react-native';
import { api } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { useCloseGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';

interface IssueSheetProps {
  open: boolean;
  onClose: () => void;
  view: { id: string; label: string };
  /** The figure that is wrong; none for the whole page. */
  metric?: { key: string; label: string };
  /** What the page shows, in one line. */
  context: string;
}

interface IssueBody {
  view: string;
  metric: string;
  text: string;
  context: string;
}

const LONGEST = 500;
const LONGEST_CONTEXT = 300;

/** Tells the planning unit of a figure that can't be right. */
export function IssueSheet(props: IssueSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <IssueForm key={count} {...props} />;
}

function IssueForm({ open, onClose, ...shown }: IssueSheetProps) {
  const toast = useToast();
  // the page goes on behind the sheet: the report is about what it was opened for
  const [{ view, metric, context }] = useState(shown);
  const [text, setText] = useState('');
  const opening = useOpening(open);
  const send = useAction((body: IssueBody) => api.post<{ message: string }>('/bi/issue', body), {
    onSuccess: ({ message }) => {
      toast(message);
      if (opening.isOpen()) onClose();
    },
  });
  const written = text.trim();
  const close = useCloseGuard(!!written, 'گزارشی که نوشته‌اید فرستاده نشده است.', onClose, send.isPending);
  const submit = () => {
    send.mutate(
      {
        view: view.id,
        metric: metric?.key ?? '',
        text: written,
        context: context.slice(0, LONGEST_CONTEXT),
      },
      { onError: (error) => toast(errorText(error), 'red') },
    );
  };
  return (
    <Sheet
      open={open}
      onClose={close}
      title="گزارش مشکل داده"
      footer={
        <Button
          kind="primary"
          title="ارسال برای واحد برنامه‌ریزی"
          disabled={!written}
          busy={send.isPending}
          onPress={submit}
        />
      }
    >
      <Stale on={send.isPending} gap={space.s3}>
        <T muted>
          عددی اشتباه است یا با آنچه در میدان دیده‌اید نمی‌خواند؟ در یک یا دو جمله بنویسید؛ صفحه و فیلتر‌ها
          خودکار همراه گزارش می‌روند.
        </T>
        <Field
          multiline
          autoFocus
          maxLength={LONGEST}
          placeholder="مثلاً ویزیت‌های ۱۲ آبان من شمرده نشده است."
          value={text}
          onChangeText={setText}
        />
        <View>
          <T v="small" muted>
            {`صفحه: ${view.label}${metric ? ` · شاخص: ${metric.label}` : ''}`}
          </T>
          <T v="small" muted>
            {`بازه و فیلتر‌ها: ${context}`}
          </T>
        </View>
      </Stale>
    </Sheet>
  );
}
