import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { Fold } from '@/core/folding';
import { fa, num } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Badge, Empty } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { ENOUGH, isFew, NONE, ratesOf, spokenRow, wholeCounts } from './rates';
import type { RepSuggestions } from './SuggestionReport';

/** How the suggestions of each rep fared; a tap tells more of one. */
export function PerRep({ reps }: { reps: readonly RepSuggestions[] }) {
  const { c } = useTheme();
  const [open, setOpen] = useState<string>();
  return (
    <Card>
      <CardHeader title="به تفکیک مدرپ" />
      {reps.length === 0 ? (
        <Empty text="در این بازه پیشنهادی ارائه نشده است." />
      ) : (
        <View>
          <View style={[styles.row, styles.head, { borderBottomColor: c.line }]}>
            {['مدرپ', 'پیشنهاد', 'مفید', 'اجرا'].map((title, at) => (
              <T
                key={title}
                v="xs"
                muted
                maxFontSizeMultiplier={LARGEST}
                style={at === 0 ? styles.name : styles.cell}
              >
                {title}
              </T>
            ))}
            <View style={styles.chevron} />
          </View>
          {reps.map((row) => {
            const id = String(row.rep?.id);
            return (
              <PerRepRow
                key={id}
                of={row}
                isOpen={open === id}
                onPress={() => setOpen(open === id ? undefined : id)}
              />
            );
          })}
        </View>
      )}
      <Fold subtle title="تفسیر شاخص‌ها">
        <T v="small" muted>
          «مفید» از پیشنهاد‌هایی است که مدرپ ارزیابی کرده؛ «اجرا» یعنی محصول پیشنهادی ظرف ۷ روز در ویزیت همان
          پزشک آمده است. نرخ ارزیابی پایین یعنی مدرپ پیشنهاد‌ها را نمی‌بیند یا به آن اعتماد ندارد؛ نرخ اجرای
          پایین با نرخ مفید بالا معمولاً به برنامه‌ریزی یا دسترسی به پزشک برمی‌گردد. بازخورد منفی هر پزشک در
          پیشنهاد بعدی همان پزشک لحاظ می‌شود.
        </T>
      </Fold>
    </Card>
  );
}

interface PerRepRowProps {
  of: RepSuggestions;
  isOpen: boolean;
  onPress: () => void;
}

function PerRepRow({ of, isOpen, onPress }: PerRepRowProps) {
  const { c } = useTheme();
  const counts = wholeCounts(of);
  const { useful, followed } = ratesOf(counts);
  const name = of.rep?.name ?? '';
  const usefulTone = (share: number) => (share >= 0.7 ? 'green' : share >= 0.5 ? 'amber' : 'red');
  const followedColor = (share: number) => (share >= 0.6 ? c.green : share >= 0.4 ? c.amber : c.red);
  return (
    <View style={{ borderBottomWidth: 1, borderBottomColor: c.line2 }}>
      <Press
        role="button"
        aria-expanded={isOpen}
        aria-label={spokenRow(name, counts)}
        onPress={onPress}
        style={[styles.row, styles.tap]}
      >
        <T v="small" bold numberOfLines={2} maxFontSizeMultiplier={LARGEST} style={styles.name}>
          {name}
        </T>
        <T v="small" style={styles.cell}>
          {num(counts.shown)}
        </T>
        <View style={styles.cell}>
          {useful.text === NONE ? (
            <T v="small">{NONE}</T>
          ) : (
            <Badge
              label={useful.text}
              tone={useful.share === undefined ? 'neutral' : usefulTone(useful.share)}
            />
          )}
        </View>
        <T
          v="small"
          bold={followed.share !== undefined}
          muted
          color={followed.share === undefined ? undefined : followedColor(followed.share)}
          style={styles.cell}
        >
          {followed.text}
        </T>
        <View style={styles.chevron}>
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} />
        </View>
      </Press>
      {isOpen && <Details of={of} />}
    </View>
  );
}

function Details({ of }: { of: RepSuggestions }) {
  const counts = wholeCounts(of);
  const { shown, rated } = counts;
  const share = isFew(shown) ? '' : `${ratesOf(counts).rated.text} `;
  const [first, ...others] = Object.entries(of.reasons ?? {})
    .sort(([, one], [, two]) => two - one)
    .map(([reason, n]) => `${reason} (${fa(n)})`);
  return (
    <View style={styles.details}>
      <T v="small">{`ارزیابی‌شده توسط مدرپ: ${share}(${num(rated)} از ${num(shown)})`}</T>
      {(isFew(rated) || isFew(shown)) && (
        <T v="small" muted>
          {`داده کم: کمتر از ${fa(ENOUGH)} مورد؛ درصد گفته نمی‌شود.`}
        </T>
      )}
      {first ? (
        <View>
          <T v="xs" muted>
            دلیل اصلی «مفید نبود»
          </T>
          <T v="small" bold>
            {first}
          </T>
          {others.length > 0 && (
            <T v="small" muted>
              {others.join('، ')}
            </T>
          )}
        </View>
      ) : (
        <T v="small" muted>
          دلیلی برای «مفید نبود» ثبت نشده است.
        </T>
      )}
      <View style={styles.end}>
        <Button small title="پرونده مدرپ" onPress={() => openPage(`/admin/rep/${of.rep?.id}`)} />
      </View>
    </View>
  );
}

/** Where names and numbers share a narrow line, larger letters would break words in two. */
const LARGEST = 1.1;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  head: { paddingBottom: space.s2, borderBottomWidth: 1 },
  tap: { minHeight: space.tap, paddingVertical: space.s1 },
  name: { flex: 2, minWidth: 0 },
  cell: { flex: 0.9, minWidth: 0 },
  chevron: { width: 18 },
  details: { gap: space.s2, paddingBottom: space.s3 },
  end: { alignSelf: 'flex-end' },
});
