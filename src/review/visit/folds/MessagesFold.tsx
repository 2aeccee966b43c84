import { StyleSheet, View } from 'react-native';
import { SectionFold } from '@/core/folding';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { useMeta } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { VisitDetail } from '@/review/VisitDetail';
import { MessageText } from './MessageText';

/** What was said about the products, and what was held against them. */
export function MessagesFold({ d }: { d: VisitDetail }) {
  const { v, message_labels, objection_labels } = d;
  const labels = useMeta().data?.labels;
  const messageName = (key: string) => (message_labels ?? labels?.message_cat)?.[key] ?? key;
  const objectionName = (key: string) => (objection_labels ?? labels?.objection_cat)?.[key] ?? key;
  const messages = v.messages ?? [];
  const objections = v.objections ?? [];
  return (
    <SectionFold title="پیام‌ها و اعتراض‌ها" n={messages.length + objections.length}>
      <T v="small" muted>
        پیام‌های ارائه‌شده
      </T>
      {!messages.length && <T>—</T>}
      {messages.map((message, at) => {
        const category = v.message_cats?.[at];
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same message may have two categories
          <View key={at} style={styles.item}>
            <Row wrap gap={space.s1}>
              <Badge tone="blue" label={message} />
              {category ? <Badge tone="violet" label={messageName(category)} /> : null}
            </Row>
            {v.message_texts
              ?.filter(({ key }) => key === message)
              .map(({ id, text }) => (
                <MessageText key={id} text={text} />
              ))}
          </View>
        );
      })}
      <T v="small" muted>
        اعتراض‌ها
      </T>
      {!objections.length && <T>—</T>}
      {objections.map((objection, at) => {
        const category = v.objection_cats?.[at];
        const product = v.objection_products?.[at];
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same objection may concern two products
          <View key={at} style={styles.item}>
            {(category || product) && (
              <Row wrap gap={space.s1}>
                {category ? <Badge tone="violet" label={objectionName(category)} /> : null}
                {product ? <Badge ltr label={product} /> : null}
              </Row>
            )}
            <T>{`• ${objection}`}</T>
          </View>
        );
      })}
      {v.samples ? <T>{`نمونه: ${fa(v.samples)}`}</T> : null}
    </SectionFold>
  );
}

MessagesFold.isRow = true;

const styles = StyleSheet.create({ item: { gap: space.s1 } });
