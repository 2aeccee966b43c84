import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { Card, Row } from '@/core/layout';
import { Busy, Elapsed, errorText } from '@/core/status';
import { T } from '@/core/text';
import { Suggestion } from './Suggestion';
import { useSuggestion } from './useSuggestion';

export interface NbaCardProps {
  /** The doctor's number. */
  cid: number;
  isRep: boolean;
}

/** What the next visit to a doctor should aim at; the AI is asked only when the user wants it. */
export function NbaCard({ cid, isRep }: NbaCardProps) {
  const [isAsked, setIsAsked] = useState(false);
  const read = useSuggestion(cid, isAsked);
  return (
    <Card tone="ai">
      <T v="small" bold role="heading">
        پیشنهاد هوشمند برای ویزیت بعدی
      </T>
      {read.data ? (
        <Suggestion
          of={read.data}
          cid={cid}
          isRep={isRep}
          isReading={read.isFetching}
          onRefresh={read.refetch}
        />
      ) : !isAsked ? (
        <Row wrap>
          <T v="small" muted style={styles.text}>
            از سابقه ویزیت، پیگیری‌های باز، MI و پیام‌های مصوب.
          </T>
          <Button small icon="lightbulb-outline" title="دریافت پیشنهاد" onPress={() => setIsAsked(true)} />
        </Row>
      ) : read.isError ? (
        <Row wrap>
          <T v="small" style={styles.text}>{`پیشنهاد در دسترس نیست (${errorText(read.error)}).`}</T>
          <Button small title="تلاش دوباره" onPress={read.refetch} />
        </Row>
      ) : (
        <Row wrap>
          <Busy label="در حال تحلیل…" />
          <Elapsed hint="معمولاً ۱۰ تا ۳۰ ثانیه" />
        </Row>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ text: { flexShrink: 1 } });
