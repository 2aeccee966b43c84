import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Field } from '@/core/controls';
import { JalaliField } from '@/core/dates';
import { addDays, jdate } from '@/core/format';
import { Found } from '@/core/reveal';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { EvalFields } from '../EvalFormHandle';

interface AgreedActionProps extends Pick<EvalFields, 'patch' | 'setDueUnread' | 'dueFinding'> {
  agreed: string;
  due: string;
}

const USUAL_DAYS = 14;

/** What the rep will do until when. */
export function AgreedAction({ agreed, due, patch, setDueUnread, dueFinding }: AgreedActionProps) {
  const { c } = useTheme();
  const today = useToday();
  return (
    <View style={[styles.box, { backgroundColor: c.blueSoft }]}>
      <Field
        multiline
        maxLength={500}
        label="اقدام توافق‌شده"
        placeholder="مثلاً تمرین پاسخ به اعتراض قیمت پیش از ویزیت بعد"
        hint="با ثبت نهایی به پیگیری‌های مدرپ اضافه می‌شود."
        value={agreed}
        onChangeText={(text) => patch({ agreed: text })}
      />
      {agreed.trim() ? (
        <>
          <Found finding={dueFinding}>
            <JalaliField
              label="سررسید پیگیری"
              value={due}
              onChange={(day) => patch({ due: day })}
              onInvalid={(isUnread) => setDueUnread?.(isUnread)}
            />
          </Found>
          <T v="xs" muted>
            {due
              ? `پیگیری تا ${jdate(due, true)}`
              : `خالی بماند: ۱۴ روز دیگر (${jdate(addDays(today, USUAL_DAYS), true)})`}
          </T>
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ box: { gap: space.s2, padding: space.s3, borderRadius: radius.sm } });
