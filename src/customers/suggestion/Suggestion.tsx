import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FollowUp } from '@/assistant';
import { Button, TextLink } from '@/core/controls';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { refOf } from '@/services/customers';
import { Advice } from './Advice';
import { NbaFeedback } from './NbaFeedback';
import type { NbaSuggestion } from './types';

interface SuggestionProps {
  of: NbaSuggestion;
  cid: number;
  isRep: boolean;
  /** A new one is on its way. */
  isReading: boolean;
  onRefresh: () => unknown;
}

export function Suggestion({ of, cid, isRep, isReading, onRefresh }: SuggestionProps) {
  const [isOpen, setIsOpen] = useState(false);
  const { goal, focus_product: product, fallback, why, sid } = of;
  return (
    <View style={[styles.column, isReading && styles.old]}>
      <Row wrap>
        <T bold style={styles.text}>
          {goal || '-'}
        </T>
        {product ? <Badge tone="teal" label={product} /> : null}
        {fallback && <Badge tone="amber" label="قاعده‌محور؛ بدون هوش مصنوعی" />}
      </Row>
      {why?.length ? <T v="small" muted>{`چرا: ${why.join('؛ ')}`}</T> : null}
      {isOpen && (
        <>
          <Details of={of} />
          <View style={styles.start}>
            <Button
              small
              kind="ghost"
              icon="refresh"
              title="به‌روزرسانی پیشنهاد"
              busy={isReading}
              onPress={onRefresh}
            />
          </View>
          {isRep && sid != null && <NbaFeedback sid={sid} reasons={of.reasons ?? []} />}
        </>
      )}
      <TextLink label={isOpen ? 'کمتر ▴' : 'بیشتر ▾'} onPress={() => setIsOpen(!isOpen)} />
      {sid != null && (
        <FollowUp
          about={`nba:${sid}`}
          title="پرسش درباره این پیشنهاد"
          customer={isRep ? refOf('doctor', cid) : undefined}
        />
      )}
    </View>
  );
}

function Details({ of }: { of: NbaSuggestion }) {
  return (
    <>
      <Advice of={of} />
      {of.fallback && (
        <T v="small" muted>
          سرویس هوش مصنوعی در دسترس نبود؛ پیشنهاد بر اساس قواعد و داده‌ها تولید شد.
        </T>
      )}
      {of.no_messages && (
        <T v="small" muted>
          برای این محصولات پیام مصوبی ثبت نشده است؛ پیشنهاد محتوای علمی ندارد.
        </T>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  old: { opacity: 0.5 },
  text: { flexShrink: 1 },
  start: { alignSelf: 'flex-start' },
});
