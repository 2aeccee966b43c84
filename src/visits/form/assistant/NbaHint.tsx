import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FollowUp } from '@/assistant';
import { Card, Row } from '@/core/layout';
import { Press } from '@/core/press';
import { useNoNet } from '@/core/reads';
import { Badge, Elapsed, errorText } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Advice, NbaFeedback, type NbaSuggestion, useSuggestion } from '@/customers/suggestion';
import { refOf } from '@/services/customers';

/** What this visit to a doctor should aim at, before its report begins. */
export function NbaHint({ cid }: { cid: number }) {
  const { c } = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const read = useSuggestion(cid);
  if (useNoNet(read)) return null;
  const suggestion = read.isError ? undefined : read.data;
  return (
    <Card tone="ai">
      <Press
        role="button"
        aria-expanded={isOpen}
        disabled={!suggestion}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.head}
      >
        <Icon name="creation" color={c.teal} />
        {suggestion ? (
          <T bold color={c.teal} numberOfLines={isOpen ? undefined : 1} style={styles.goal}>
            {`پیشنهاد: ${suggestion.goal || '-'}`}
          </T>
        ) : read.isPending ? (
          <Row wrap style={styles.goal}>
            <T v="small" muted>
              پیشنهاد هوشمند: در حال تحلیل…
            </T>
            <Elapsed />
          </Row>
        ) : (
          <T v="small" muted numberOfLines={1} style={styles.goal}>
            {`پیشنهاد در دسترس نیست (${errorText(read.error)}).`}
          </T>
        )}
        {suggestion && <Icon name={isOpen ? 'chevron-down' : 'chevron-left'} />}
      </Press>
      {suggestion && isOpen && <Details of={suggestion} cid={cid} />}
    </Card>
  );
}

function Details({ of, cid }: { of: NbaSuggestion; cid: number }) {
  const { sid } = of;
  const why = of.why?.length ? `چرا: ${of.why.join('؛ ')}` : null;
  return (
    <>
      {of.focus_product ? <Badge tone="teal" label={of.focus_product} /> : null}
      {of.fallback && (
        <T v="small" muted>
          پیشنهاد قاعده‌محور: سرویس هوش مصنوعی در دسترس نبود و پیشنهاد بر اساس قواعد و داده‌ها تولید شد.
        </T>
      )}
      {why && (
        <T v="small" muted>
          {why}
        </T>
      )}
      {of.no_messages && (
        <T v="small" muted>
          برای این محصولات پیام مصوبی ثبت نشده است؛ پیشنهاد محتوای علمی ندارد.
        </T>
      )}
      <Advice of={of} />
      {sid != null && (
        <View style={styles.ask}>
          <NbaFeedback compact sid={sid} reasons={of.reasons ?? []} />
          <FollowUp
            compact
            about={`nba:${sid}`}
            customer={refOf('doctor', cid)}
            title="پرسش درباره این پیشنهاد"
          />
        </View>
      )}
    </>
  );
}

const TAP_MARGIN = 10;

const styles = StyleSheet.create({
  // a thumb finds more than its line of text
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    paddingVertical: TAP_MARGIN,
    marginVertical: -TAP_MARGIN,
  },
  goal: { flex: 1 },
  ask: { gap: space.s2 },
});
