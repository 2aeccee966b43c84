import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Chip } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { msgIdsOf, picksOf } from '@/visits/state';
import { PickChip } from '../controller/PickChip';
import { MessageSheet, type Reading } from './MessageSheet';
import type { MessagesHandle } from './MessagesHandle';
import { offeredMessages } from './offeredMessages';

/** The approved messages that were delivered, and what else the report says of them. */
export function MessageChips({ s, dispatch, data }: MessagesHandle) {
  const [reading, setReading] = useState<Reading | null>(null);
  const chips = data?.msg_chips ?? [];
  const texts = data?.msg_texts ?? {};
  const { groups, others } = offeredMessages(s, chips);
  const toggle = (m: string) => dispatch({ type: 'toggleMessage', m });
  const read = (product: string, type: string | null) => setReading({ product, type, first: s.msgIds });

  if (!chips.length && !others.length)
    return (
      <T v="small" muted>
        پیام مصوبی برای این مشتری نیست؛ پس از تحلیل، پیام‌های گزارش اینجا می‌آید.
      </T>
    );
  return (
    <View style={styles.column}>
      {chips.length > 0 && !(s.products.length && groups.length) && (
        <T v="small" muted>
          {s.products.length ? 'برای این محصولات پیام مصوبی ثبت نشده است' : 'ابتدا محصول را انتخاب کنید'}
        </T>
      )}
      {groups.map((group) => (
        <View key={group.product} style={styles.group}>
          <Row>
            <T bold ltr style={styles.product}>
              {group.product}
            </T>
            {texts[group.product]?.length ? (
              <Button
                small
                kind="ghost"
                icon="text-box-outline"
                title="متن پیام‌ها"
                onPress={() => read(group.product, null)}
              />
            ) : null}
          </Row>
          <Row wrap>
            {group.chips.map((chip) => {
              const type = chip.slice(group.product.length + 2);
              const isOn = s.messages.includes(chip);
              const count = msgIdsOf(s, chip).length;
              return count > 1 ? (
                <Chip
                  key={chip}
                  label={`${type} (${pickedText(isOn, picksOf(s, chip), count)})`}
                  on={isOn}
                  onPress={() => read(group.product, type)}
                />
              ) : (
                <PickChip key={chip} label={type} on={isOn} value={chip} pick={toggle} />
              );
            })}
          </Row>
        </View>
      ))}
      {others.length > 0 && (
        <View style={styles.group}>
          <T v="small" muted>
            پیام‌های دیگر گزارش
          </T>
          <Row wrap>
            {others.map((text) => (
              <PickChip key={text} label={text} on={s.messages.includes(text)} value={text} pick={toggle} />
            ))}
          </Row>
        </View>
      )}
      <MessageSheet s={s} dispatch={dispatch} data={data} reading={reading} setReading={setReading} />
    </View>
  );
}

function pickedText(isOn: boolean, picks: number, count: number): string {
  if (!isOn) return `${fa(count)} پیام`;
  return picks ? `${fa(picks)} از ${fa(count)}` : 'کدام پیام؟';
}

const styles = StyleSheet.create({
  column: { gap: space.s3 },
  group: { gap: space.s2 },
  product: { flexShrink: 1 },
});
