import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Chip, Field, toggled } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { beginsLatin, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Labelled } from '@/records/fields/inputs';
import { ALL_LINES, type EditorContext, Note, Off, STATUS_FA, TypeIcon, UNPUBLISHED } from '../parts';
import { DESCRIPTION_MAX } from '../spec/checkSpec';
import type { DraftSpec } from '../spec/DraftSpec';
import { ColourChoice } from './ColourChoice';
import { IconSheet } from './IconSheet';
import type { Work } from './useTypeWork';

interface HeaderCardProps {
  ctx: EditorContext;
  /** It is being retired or restored. */
  busy: boolean;
  onStatus: (work: Extract<Work, 'retire' | 'restore'>) => void;
}

/** A description that was never there leaves no trace when it is emptied again. */
function describe({ description: _, ...spec }: DraftSpec, text: string, loaded: DraftSpec): DraftSpec {
  return text || 'description' in loaded ? { ...spec, description: text } : spec;
}

/** What a type is called, what it looks like, and who sees it. */
export function HeaderCard({ ctx, busy, onStatus }: HeaderCardProps) {
  const { page, one, spec, loaded, ro, set } = ctx;
  const [picksIcon, setPicksIcon] = useState(false);
  const { code, class: kind, family, status, version, draft } = one.type;
  const badge = STATUS_FA[status];
  const facts = [
    kind === 'event' ? 'رویداد' : 'درخواست',
    `خانواده «${family}»`,
    version > 0 ? `نسخه ${fa(version)}` : 'هنوز منتشر نشده',
  ];
  return (
    <Card>
      <Row style={styles.top}>
        <Press
          role="button"
          aria-label="انتخاب نماد"
          disabled={ro}
          onPress={() => setPicksIcon(true)}
          style={styles.icon}
        >
          <T v="label">نماد</T>
          <TypeIcon icon={spec.icon} colour={spec.colour} size={44} />
        </Press>
        <View style={styles.name}>
          <Field
            label="نام نوع"
            maxLength={page.limits.name}
            editable={!ro}
            value={spec.name ?? ''}
            onChangeText={(name) => set((now) => ({ ...now, name }))}
          />
        </View>
      </Row>
      <Field
        label="شرح (اختیاری)"
        multiline
        maxLength={DESCRIPTION_MAX}
        placeholder="این نوع چیست، در یکی دو جمله"
        hint="تحلیل ویزیت هم آن را می‌خواند تا بداند این نوع برای چیست."
        editable={!ro}
        value={spec.description ?? ''}
        onChangeText={(text) => set((now) => describe(now, text, loaded))}
      />
      <Row wrap>
        {badge && <Badge {...badge} />}
        {draft && status !== 'draft' && <Badge tone="amber" label={UNPUBLISHED} />}
        <T v="xs" muted>
          {facts.join(' · ')}
        </T>
        <T v="xs" muted ltr>
          {code}
        </T>
      </Row>
      <Off off={ro}>
        <Labelled label="رنگ">
          <View role="radiogroup" aria-label="رنگ" style={styles.colours}>
            {page.colours.map((tone) => (
              <ColourChoice
                key={tone}
                tone={tone}
                on={tone === spec.colour}
                onPress={() => set((now) => ({ ...now, colour: tone }))}
              />
            ))}
          </View>
        </Labelled>
      </Off>
      <Lines ctx={ctx} />
      {!ro && !one.fixed_type && status !== 'draft' && (
        <StatusRow status={status} busy={busy} go={onStatus} />
      )}
      <IconSheet
        open={picksIcon}
        value={spec.icon}
        colour={spec.colour}
        onPick={(icon) => set((now) => ({ ...now, icon }))}
        onClose={() => setPicksIcon(false)}
      />
    </Card>
  );
}

/** Who sees the type. A line that is gone keeps its chip until it is taken off. */
function Lines({ ctx }: { ctx: EditorContext }) {
  const { c } = useTheme();
  const { page, spec, ro, set } = ctx;
  const { lines } = spec;
  const gone = lines.filter((name) => !page.lines.includes(name));
  return (
    <>
      <Off off={ro}>
        <Labelled label="لاین‌ها">
          <View style={styles.wrap}>
            {[...page.lines, ...gone].map((name) => (
              <Chip
                key={name}
                label={name}
                ltr={beginsLatin(name)}
                on={lines.includes(name)}
                onPress={() => set((now) => ({ ...now, lines: toggled(now.lines, name) }))}
              />
            ))}
          </View>
        </Labelled>
      </Off>
      <T v="xs" muted>
        {lines.length > 0
          ? `فقط مدرپ‌ها و مدیران این لاین‌ها این نوع را می‌بینند: ${lines.join('، ')}.`
          : `هیچ لاینی انتخاب نشده است: ${ALL_LINES}.`}
      </T>
      {gone.length > 0 && (
        <Note
          icon="alert-outline"
          color={c.amber}
          text={`لاین ${gone.join('، ')} دیگر نیست؛ آن را بردارید.`}
        />
      )}
    </>
  );
}

interface StatusRowProps {
  status: 'published' | 'retired';
  busy: boolean;
  go: HeaderCardProps['onStatus'];
}

function StatusRow({ status, busy, go }: StatusRowProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.status, { borderColor: c.line2 }]}>
      <T v="xs" muted style={styles.words}>
        {status === 'retired'
          ? 'این نوع بازنشسته است: برای ثبت تازه پیشنهاد نمی‌شود و رکورد‌های پیشین آن می‌مانند.'
          : 'نوعی که دیگر به کار نمی‌آید بازنشسته می‌شود، نه حذف: رکورد‌ها و عدد‌های پیشین آن می‌مانند.'}
      </T>
      {status === 'retired' ? (
        <Button small icon="restore" title="برگرداندن" busy={busy} onPress={() => go('restore')} />
      ) : (
        <Button
          small
          kind="ghost"
          icon="archive-outline"
          title="بازنشسته کردن"
          busy={busy}
          onPress={() => go('retire')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'flex-start', gap: space.s3 },
  icon: { gap: space.s1 },
  name: { flex: 1 },
  // all seven in one line of a usual phone
  colours: { flexDirection: 'row', flexWrap: 'wrap', gap: 2 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 },
  status: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space.s2,
    borderTopWidth: 1,
    paddingTop: space.s3,
  },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 160 },
});
