import { StyleSheet, View } from 'react-native';
import { Chip, Field, toggled } from '@/core/controls';
import { ltr } from '@/core/format';
import { Row } from '@/core/layout';
import { beginsLatin, T } from '@/core/text';
import { space } from '@/core/theme';
import { Labelled } from '@/records/fields/inputs';
import type { VisitFormData } from '@/visits/state';
import type { VisitEdit } from './editBody';
import { offeredMessages, offeredProducts } from './offered';

interface ReportFieldsProps {
  start: VisitEdit;
  edit: VisitEdit;
  set: (part: Partial<VisitEdit>) => void;
  /** Missing while it is read, and when that failed: only what was chosen can be taken back then. */
  data: VisitFormData | undefined;
  isDoctor: boolean;
}

/** The report of a visit: what was presented, and how it went. */
export function ReportFields({ start, edit, set, data, isDoctor }: ReportFieldsProps) {
  const { products, messages } = edit;
  const offered = offeredMessages(start, edit, data);
  return (
    <>
      <Labelled label="محصولات">
        <Row wrap>
          {offeredProducts(start, edit, data).map((product) => (
            <Chip
              key={product}
              ltr={beginsLatin(product)}
              label={product}
              on={products.includes(product)}
              onPress={() => set({ products: toggled(products, product) })}
            />
          ))}
        </Row>
      </Labelled>
      {offered.length > 0 && (
        <Labelled label="پیام‌های ارائه‌شده">
          <Row wrap>
            {offered.map((message) => (
              <Chip
                key={message}
                label={message.replace(/^[^:]+/, ltr)}
                on={messages.includes(message)}
                onPress={() => set({ messages: toggled(messages, message) })}
              />
            ))}
          </Row>
        </Labelled>
      )}
      {isDoctor && data && data.reactions.length > 0 && (
        <Reactions edit={edit} set={set} words={data.reactions} />
      )}
      <Field
        multiline
        label="خلاصه"
        maxLength={2000}
        value={edit.summary}
        onChangeText={(summary) => set({ summary })}
      />
      <Field
        multiline
        label="متن گزارش"
        maxLength={20_000}
        value={edit.transcript}
        onChangeText={(transcript) => set({ transcript })}
      />
    </>
  );
}

interface ReactionsProps extends Pick<ReportFieldsProps, 'edit' | 'set'> {
  words: readonly string[];
}

/** How the doctor took it: to each product, or in general where none is chosen. */
function Reactions({ edit, set, words }: ReactionsProps) {
  const { products, reaction, reactions } = edit;
  return (
    <Labelled label="واکنش پزشک">
      {!products.length && <Words words={words} on={reaction} set={(next) => set({ reaction: next })} />}
      {products.map((product) => (
        <View key={product} role="group" aria-label={product} style={styles.product}>
          <T v="small" muted ltr>
            {product}
          </T>
          <Words
            words={words}
            on={reactions[product] ?? ''}
            set={(next) => set({ reactions: { ...reactions, [product]: next } })}
          />
        </View>
      ))}
    </Labelled>
  );
}

const Words = ({ words, on, set }: { words: readonly string[]; on: string; set: (word: string) => void }) => (
  <Row wrap>
    {words.map((word) => (
      <Chip key={word} label={word} on={word === on} onPress={() => set(word === on ? '' : word)} />
    ))}
  </Row>
);

const styles = StyleSheet.create({ product: { gap: space.s1 } });
