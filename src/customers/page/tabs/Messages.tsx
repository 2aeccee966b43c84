import { StyleSheet, View } from 'react-native';
import { Fold } from '@/core/folding';
import { Card, CardHeader } from '@/core/layout';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { ApprovedMessage, Customer } from '@/customers/Customer';

/** What may be said about the doctor's products. */
export function Messages({ d }: { d: Customer }) {
  const products = Object.entries(d.messages).filter(([, messages]) => messages?.length);
  return (
    <Card>
      <CardHeader title="پیام‌های مصوب محصولات این پزشک" />
      {products.length === 0 && <Empty text="برای محصولات این پزشک پیام مصوبی ثبت نشده است." />}
      {products.map(([product, messages], at) => (
        <ProductMessages key={product} product={product} ms={messages ?? []} first={at === 0} />
      ))}
    </Card>
  );
}

const MOST = 8;
const LONGEST = 400;

interface ProductMessagesProps {
  product: string;
  ms: readonly ApprovedMessage[];
  /** Starts unfolded. */
  first: boolean;
}

const ProductMessages = ({ product, ms, first }: ProductMessagesProps) => (
  <Fold title={product} n={ms.length} open={first}>
    <View style={styles.list}>
      {ms.slice(0, MOST).map(({ id, type, text }) => (
        <View key={id} style={styles.message}>
          <Badge tone="blue" label={type} />
          <T v="small">{text && text.length > LONGEST ? `${text.slice(0, LONGEST)}…` : text}</T>
        </View>
      ))}
    </View>
  </Fold>
);

const styles = StyleSheet.create({
  list: { gap: space.s3 },
  message: { gap: space.s1 },
});
