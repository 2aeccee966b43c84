import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { Banner, Empty } from '@/core/status';
import { beginsLatin, T } from '@/core/text';
import { space } from '@/core/theme';
import { LinePick, lineOr } from './LinePick';
import { MessageItem } from './MessageItem';
import type { ProductMessage, ProductsData } from './ProductsData';
import { useAddProduct } from './useAddProduct';
import type { useFlip } from './useFlip';

interface MessagesProps {
  data: ProductsData;
  lines: readonly string[];
  flips: ReturnType<typeof useFlip>;
  /** Without one, a new message. */
  onEdit: (message?: ProductMessage) => void;
}

/** What reps may say of a product. */
export function Messages({ data, lines, flips, onEdit }: MessagesProps) {
  const name = data.product ?? '';
  const messages = rows(data.msgs);
  const canEdit = name !== '' && (data.can_edit ?? true);
  const inCatalog = rows(data.catalog).some((one) => one.name === name);
  const product = [...rows(data.prods), ...rows(data.catalog)].find((one) => one.name === name);
  return (
    <Card>
      <Row>
        <View style={styles.name}>
          <T v="h2" ltr={beginsLatin(name)} numberOfLines={1}>
            {name}
          </T>
          <T v="small" muted>{`${fa(messages.length)} پیام`}</T>
        </View>
        {canEdit && <Button small kind="primary" icon="plus" title="پیام جدید" onPress={() => onEdit()} />}
      </Row>
      {name !== '' && !canEdit && (
        <Banner icon="lock-outline">
          {product?.line
            ? `پیام‌های این محصول با لاین ${product.line} است؛ اینجا فقط خواندنی است.`
            : 'این محصول هنوز لاینی ندارد؛ واحد برنامه‌ریزی آن را به لاینی می‌سپارد. اینجا فقط خواندنی است.'}
        </Banner>
      )}
      {canEdit && inCatalog && <Activation key={name} data={data} name={name} lines={lines} />}
      {messages.length === 0 && <Empty text="پیامی برای این محصول ثبت نشده است." />}
      <View>
        {messages.map((message, at) => (
          <MessageItem
            key={message.id}
            message={message}
            category={data.categories?.[message.category ?? '']}
            canEdit={canEdit}
            busy={flips.isFlipping(message)}
            onEdit={() => onEdit(message)}
            onFlip={() => flips.ask(message)}
            last={at === messages.length - 1}
          />
        ))}
      </View>
    </Card>
  );
}

interface ActivationProps extends Pick<MessagesProps, 'data' | 'lines'> {
  name: string;
}

/** Puts a product of the catalogue into the visit form. */
function Activation({ data, name, lines }: ActivationProps) {
  const [chosen, setChosen] = useState<string>();
  const line = lineOr(chosen, lines);
  const add = useAddProduct(data);
  return (
    <Banner tone="amber" icon="power-plug-off-outline">
      <View style={styles.activation}>
        <T>این محصول در سبد محصولات شرکت است و در فرم ویزیت غیرفعال است.</T>
        <LinePick lines={lines} value={line} onChange={setChosen} />
        <Row>
          <Button
            small
            kind="primary"
            title="فعال کردن در فرم ویزیت"
            busy={add.isPending}
            disabled={line === undefined}
            onPress={() => line !== undefined && add.send({ name, line })}
          />
        </Row>
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1 },
  activation: { flex: 1, gap: space.s2 },
});
