import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Chip } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { type ApprovedMessage, picksOf } from '@/visits/state';
import { MessageBody } from './MessageBody';
import type { MessagesHandle } from './MessagesHandle';

export interface Reading {
  product: string;
  /** Null for all of the product's approved texts. */
  type: string | null;
  /** The texts that were marked when the sheet opened: they come first, and nothing moves while the rep reads. */
  first: readonly number[];
}

interface MessageSheetProps extends MessagesHandle {
  reading: Reading | null;
  setReading: (reading: Reading | null) => void;
}

/** The approved texts, of which the rep marks what was presented. */
export function MessageSheet({ reading, setReading, ...f }: MessageSheetProps) {
  // a sheet is drawn a moment longer than it is open
  const [shown, setShown] = useState(reading);
  if (reading && reading !== shown) setShown(reading);
  if (!shown) return null;
  const { product, type } = shown;
  const close = () => setReading(null);
  return (
    <Sheet
      open={reading !== null}
      onClose={close}
      title={type === null ? `پیام‌های مصوب ${product}` : `${product}: ${type}`}
      footer={<Button kind="primary" title="بستن" onPress={close} />}
    >
      <Texts {...f} reading={shown} setReading={setReading} />
    </Sheet>
  );
}

function Texts({ reading, setReading, ...f }: MessageSheetProps & { reading: Reading }) {
  const { product, type, first } = reading;
  const all = f.data?.msg_texts[product] ?? [];
  const types = type === null ? [...new Set(all.map((text) => text.type))] : [type];
  const isFirst = ({ id }: ApprovedMessage) => first.includes(id);
  const textsOf = (one: string) => {
    const texts = all.filter((text) => text.type === one);
    return [...texts.filter(isFirst), ...texts.filter((text) => !isFirst(text))];
  };
  return (
    <View style={styles.column}>
      <T v="small" muted>
        {type === null
          ? 'هر پیامی را که در این ویزیت ارائه کردید، با «ارائه شد» علامت بزنید.'
          : 'پیام‌هایی از این نوع را که در این ویزیت ارائه کردید، با «ارائه شد» علامت بزنید.'}
      </T>
      {types.map((one, index) => (
        <TypeTexts
          key={one}
          {...f}
          chip={`${product}: ${one}`}
          type={one}
          texts={textsOf(one)}
          isAlone={type !== null}
          isFirst={index === 0}
        />
      ))}
      {type !== null && all.some((text) => text.type !== type) && (
        <View style={styles.start}>
          <Button
            kind="ghost"
            title={`همه پیام‌های ${product}`}
            onPress={() => setReading({ product, type: null, first: f.s.msgIds })}
          />
        </View>
      )}
    </View>
  );
}

interface TypeTextsProps extends MessagesHandle {
  chip: string;
  type: string;
  texts: readonly ApprovedMessage[];
  /** The sheet shows this type alone, and its title names it. */
  isAlone: boolean;
  isFirst: boolean;
}

function TypeTexts({ s, dispatch, chip, type, texts, isAlone, isFirst }: TypeTextsProps) {
  const { c } = useTheme();
  const isOn = s.messages.includes(chip);
  const hasChoice = texts.length > 1;
  const toggle = () => dispatch({ type: 'toggleMessage', m: chip });
  return (
    <View style={[styles.type, !isFirst && [styles.divided, { borderTopColor: c.line2 }]]}>
      {!(isAlone && hasChoice) && (
        <Row>
          <T bold style={styles.name}>
            {hasChoice ? `${type} (${fa(texts.length)} پیام)` : type}
          </T>
          {!hasChoice && <Chip label="ارائه شد" on={isOn} onPress={toggle} />}
        </Row>
      )}
      {hasChoice && isOn && !picksOf(s, chip) && (
        <View style={styles.type}>
          <T v="small" color={c.amber}>
            گزارش این نوع پیام را نام برده اما نه اینکه کدام پیام؛ پیام ارائه‌شده را علامت بزنید.
          </T>
          <View style={styles.start}>
            <Button small kind="ghost" title="ارائه نشد" onPress={toggle} />
          </View>
        </View>
      )}
      {texts.map(({ id, text }) => {
        const isPicked = s.msgIds.includes(id);
        return hasChoice ? (
          <View key={id} style={[styles.text, { borderColor: isPicked ? c.teal : c.line }]}>
            <MessageBody text={text} />
            <Chip label="ارائه شد" on={isPicked} onPress={() => dispatch({ type: 'pickMessage', id })} />
          </View>
        ) : (
          <MessageBody key={id} text={text} />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s4 },
  type: { gap: space.s2 },
  divided: { borderTopWidth: 1, paddingTop: space.s3 },
  name: { flex: 1 },
  text: { gap: space.s2, padding: space.s3, borderWidth: 1, borderRadius: radius.sm },
  start: { alignSelf: 'flex-start' },
});
