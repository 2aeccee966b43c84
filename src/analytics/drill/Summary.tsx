import { StyleSheet, View } from 'react-native';
import { DownloadButton } from '@/core/download';
import { num } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { faText } from '../context';
import type { BiDrillAnswer } from './BiDrillAnswer';

interface SummaryProps {
  answer: BiDrillAnswer;
  query: Record<string, string>;
}

const UNITS: Readonly<Record<string, string>> = { sales: ' ریال', growth: ' ریال', messages: ' پیام' };

/** How many records there are, and the file with all of them. */
export function Summary({ answer, query }: SummaryProps) {
  const { c } = useTheme();
  const { total, shown, sum, note, mock, context } = answer;
  const { metric = '' } = query;
  const days = context?.period ? `${context.period.start}_${context.period.end}` : 'bi';
  return (
    <Card>
      <Row style={styles.row}>
        <View style={styles.count}>
          <T v="num">{num(total)}</T>
          <T v="small" muted>
            {shown < total ? `رکورد؛ ${num(shown)} مورد اول در این صفحه، همه در فایل CSV` : 'رکورد'}
          </T>
        </View>
        <DownloadButton
          icon="file-delimited-outline"
          title="دریافت CSV"
          disabled={!total}
          path="/bi/drill"
          query={{ ...query, format: 'csv' }}
          name={`zelvan-${metric}-${days}.csv`}
        />
      </Row>
      {sum ? (
        <T v="small" muted>
          {metric === 'messages' ? 'تعداد پیام‌ها: ' : 'جمع: '}
          <T v="small">{`${faText(sum)}${UNITS[metric] ?? ''}`}</T>
        </T>
      ) : null}
      {note ? (
        <T v="small" muted>
          {faText(note)}
        </T>
      ) : null}
      {mock && (
        <T v="small" color={c.violet}>
          این رکورد‌ها داده نمایشی‌اند تا سامانه پخش و ممیزی نسخه وصل شود.
        </T>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'space-between' },
  count: { flex: 1 },
});
