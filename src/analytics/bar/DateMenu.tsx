import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { OptionRow } from '@/core/controls';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { BiMeta, BiParams, SetParams } from '../context';
import { customLabel, periodKeys } from './choices';
import { Pill } from './Pill';

interface DateMenuProps {
  meta: BiMeta;
  p: BiParams;
  set: SetParams;
  /** The user wants to name the days. */
  onCustom: () => void;
}

/** The time frame, and what it is compared with. */
export function DateMenu({ meta, p, set, onCustom }: DateMenuProps) {
  const [open, setOpen] = useState(false);
  const [next, setNext] = useState(false);
  const { period = 'quarter', compare = 'prev' } = p;
  const custom = customLabel(p);
  const label = custom ?? meta.periods[period] ?? '—';
  const against = meta.compare[compare] ?? '';

  const pick = (key: string) => {
    setOpen(false);
    if (key === 'custom') setNext(true);
    else set({ period: key, from: undefined, to: undefined });
  };
  // one sheet after the other: the one that closes would take the keyboard from the next
  const gone = () => {
    setNext(false);
    if (next) onCustom();
  };
  const pickCompare = (key: string) => {
    setOpen(false);
    set({ compare: key === 'prev' ? undefined : key });
  };

  return (
    <>
      <Pill
        menu
        icon="calendar-range"
        spoken={`بازه: ${label}، مقایسه با ${against}`}
        label={`${label} · در برابر ${against}`}
        onPress={() => setOpen(true)}
      />
      <Sheet open={open} onClose={() => setOpen(false)} onGone={gone} title="بازه و مقایسه" scroll={false}>
        <ScrollView style={styles.list}>
          <Heading>بازه</Heading>
          {periodKeys(meta).map((key) => (
            <OptionRow
              key={key}
              strong
              label={key === 'custom' ? 'بازه دلخواه…' : (meta.periods[key] ?? key)}
              sub={key === 'custom' ? (custom ?? 'از تاریخ … تا تاریخ …') : undefined}
              on={key === period}
              onPress={() => pick(key)}
            />
          ))}
          <Heading>مقایسه با</Heading>
          {Object.entries(meta.compare).map(([key, name]) => (
            <OptionRow key={key} strong label={name} on={key === compare} onPress={() => pickCompare(key)} />
          ))}
        </ScrollView>
      </Sheet>
    </>
  );
}

const Heading = ({ children }: { children: ReactNode }) => (
  <T v="label" muted role="heading" style={styles.heading}>
    {children}
  </T>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1 },
  heading: { paddingHorizontal: space.s4, paddingTop: space.s3, paddingBottom: space.s1 },
});
