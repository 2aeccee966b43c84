import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Select, Toggle, toggled } from '@/core/controls';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space } from '@/core/theme';
import type { Offer } from '@/review/AnalysisOffer';
import type { OfferRowsProps } from './OfferRowsProps';
import { rankText } from './offerTexts';

const EVENT = 'رویداد';

/** What the report gives reason to ask for. Nothing is asked for unless the rep switches it on. */
export function Requests(props: OfferRowsProps) {
  const { o, p, set, compact } = props;
  const [isOpen, setOpen] = useState(!compact);
  const rank = rankText(o);
  if (!o.events.length && !rank && !o.medical.length) return null;
  if (!isOpen) return <Folded o={o} rank={rank} onPress={() => setOpen(true)} />;
  return (
    <View style={styles.rows}>
      <T v="small" bold>
        درخواست‌ها (فقط آنچه روشن کنید ارسال می‌شود)
      </T>
      {o.events.map((_, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: events are known by their place
        <EventRequest key={at} at={at} {...props} />
      ))}
      {rank ? (
        <Toggle
          label={`📝 درخواست اصلاح رتبه: ${rank}`}
          value={p.rank}
          onChange={(on) => set({ ...p, rank: on })}
        />
      ) : null}
      {o.medical.length > 0 && (
        <Toggle
          label={`🩺 Medical request: ${o.medical.join('؛ ')}`}
          value={p.medical}
          onChange={(on) => set({ ...p, medical: on })}
        />
      )}
    </View>
  );
}

function Folded({ o, rank, onPress }: { o: Offer; rank: string; onPress: () => void }) {
  const items = [
    ...o.events.flatMap(({ type, title }) => (title ? `${type || EVENT} «${title}»` : [])),
    ...(rank ? ['اصلاح رتبه'] : []),
    ...(o.medical.length > 0 ? ['Medical request'] : []),
  ];
  return (
    <Press role="button" aria-expanded={false} onPress={onPress} style={styles.folded}>
      <T v="small" style={styles.text}>
        <T v="small" bold>
          درخواست‌های پیشنهادی
        </T>
        {`: ${items.join('، ')}`}
        <T v="xs" muted>
          {' (ارسال نمی‌شود مگر روشن کنید)'}
        </T>
      </T>
      <Icon name="chevron-down" size={18} />
    </Press>
  );
}

function EventRequest({ o, p, set, at }: OfferRowsProps & { at: number }) {
  const event = o.events[at];
  if (!event?.title) return null;
  const type = event.type || p.types[at];
  const isOn = p.events.includes(at);
  const label = `👥 درخواست ${type || EVENT}: ${event.title}${event.audience ? ` | ${event.audience}` : ''}`;
  return (
    <View>
      <Toggle
        label={label}
        hint={type ? undefined : 'برای ارسال، نوع برنامه را انتخاب کنید.'}
        value={isOn}
        onChange={() => (type || isOn) && set({ ...p, events: toggled(p.events, at) })}
      />
      {!event.type && (
        <Select
          placeholder="نوع برنامه را انتخاب کنید"
          value={p.types[at]}
          options={o.group_types.map((name) => ({ value: name, label: name }))}
          onChange={(name: string) =>
            set({
              ...p,
              types: { ...p.types, [at]: name },
              events: isOn ? p.events : [...p.events, at],
            })
          }
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: space.s2 },
  folded: { flexDirection: 'row', alignItems: 'center', gap: space.s2, minHeight: space.tap },
  text: { flex: 1 },
});
