import { StyleSheet, View } from 'react-native';
import { Button, Chip, Chips, Field } from '@/core/controls';
import { ClampText } from '@/core/data';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { AiReportList } from '../AiReport';
import { isBuilding } from '../status';
import { useRequest } from './useRequest';

const SHORTEST = 10;
const LONGEST = 1500;

const HINT =
  'گزارشی را که می‌خواهید با کلمات خودتان بنویسید: چه چیزی، برای چه کسانی و در چه بازه‌ای. ساخت آن یک تا چند دقیقه طول می‌کشد؛ می‌توانید از صفحه بیرون بروید. گزارش‌های شما را فقط خودتان می‌بینید. گزارش ناموفق هم از سقف روزانه کم می‌کند، مگر سرویس هوش مصنوعی پاسخ نداده باشد.';

/** Where a user says in his own words which report he wants. */
export function RequestCard({ list: { cap, used, examples, reports } }: { list: AiReportList }) {
  const { c } = useTheme();
  const { text, setText, isSending, failure, send } = useRequest();
  const left = Math.max(0, (cap ?? 0) - (used ?? 0));
  const building = rows(reports).some(isBuilding);
  const note = building ? 'یک گزارش شما در حال ساخت است.' : left === 0 && 'سقف امروز پر شده است.';
  return (
    <Card tone="ai">
      <CardHeader title="گزارش تازه" />
      <Badge
        label={`${fa(left)} گزارش مانده از ${fa(cap ?? 0)} گزارش امروز`}
        tone={left > 0 ? 'blue' : 'amber'}
      />
      <ClampText muted text={HINT} />
      <Field
        multiline
        aria-label="درخواست گزارش"
        placeholder="مثلاً: ویزیت‌های هر مدرپ در سه ماه اخیر، به تفکیک ماه، با نمودار"
        maxLength={LONGEST}
        value={text}
        onChangeText={setText}
        style={styles.field}
      />
      {rows(examples).length > 0 && (
        <Chips>
          {rows(examples).map((example) => (
            <Chip key={example} label={example} onPress={() => setText(example)} />
          ))}
        </Chips>
      )}
      {failure && !building && (
        <T v="small" color={c.red}>
          {failure}
        </T>
      )}
      <Row>
        <Button
          kind="primary"
          icon="file-chart-outline"
          title="ساخت گزارش"
          busy={isSending}
          disabled={left === 0 || building || text.trim().length < SHORTEST}
          onPress={send}
        />
        {note && (
          <View style={styles.note}>
            <T v="small" muted>
              {note}
            </T>
          </View>
        )}
      </Row>
    </Card>
  );
}

const styles = StyleSheet.create({ field: { minHeight: 80 }, note: { flex: 1 } });
