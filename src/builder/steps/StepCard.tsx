import { StyleSheet, View } from 'react-native';
import { Toggle } from '@/core/controls';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { StepEntry } from '@/records/definitions';
import { type EditorContext, Locked, Note } from '../parts';
import { canSwitch, EVENT_OWNED, EVENT_TOGGLES, liveOf, settingLock, stepNote } from '../spec/rights';
import { setOn, setSetting, settingValue } from '../spec/settings';
import { changeEntry, loadedEntry } from '../spec/steps';
import { EVENT } from '../spec/ways';
import type { StepDef, StepSettingDef } from '../TypeCatalogue';
import { SettingInput, valueText } from './settings';

interface StepCardProps {
  ctx: EditorContext;
  entry: StepEntry;
  def: StepDef;
}

/** One step of a type, with what can be set of it. */
export function StepCard({ ctx, entry, def }: StepCardProps) {
  const { page, one, spec, loaded, level, set } = ctx;
  const { c } = useTheme();
  const { code, label, fixed, builder_only, settings } = def;
  const isOn = entry.on !== false;
  const isEvent = one.type.base === EVENT;
  const live = liveOf(one, spec, page.catalogue);
  const canToggle = canSwitch(code, one.switchable, level) && !(isEvent && EVENT_TOGGLES.includes(code));
  const before = loadedEntry(loaded, entry.id);
  const change = (make: (now: StepEntry) => StepEntry) => set((now) => changeEntry(now, entry.id, make));
  const note = isOn && settings.length > 0 && stepNote(def, live, level, one.type.family);

  const setting = (t: StepSettingDef) => {
    const value = settingValue(entry, t);
    const isOwned = isEvent && EVENT_OWNED[code]?.includes(t.key);
    if (isOwned || settingLock(code, t, live, level))
      return (
        <Locked
          key={t.key}
          label={t.label}
          value={valueText(ctx, t, value)}
          // the code of a type that is gone
          ltr={t.kind === 'type' && !!value && !page.types.some((type) => type.code === value)}
        />
      );
    return (
      <SettingInput
        key={t.key}
        ctx={ctx}
        t={t}
        value={value}
        onChange={(next) => change((now) => setSetting(now, t, next, before))}
      />
    );
  };

  return (
    <View style={[styles.card, { borderColor: c.line, backgroundColor: isOn ? c.surface : c.surface2 }]}>
      <Row wrap>
        <T bold muted={!isOn}>
          {label}
        </T>
        {!isOn && <Badge label="خاموش" />}
        {fixed && <Badge label="در هر نوع" />}
        {builder_only && !canToggle && <Icon name="lock-outline" size={16} />}
      </Row>
      {canToggle && (
        <Toggle label="روشن" value={isOn} onChange={(on) => change((now) => setOn(now, on, before))} />
      )}
      {isOn && settings.map(setting)}
      {note && <Note icon="lock-outline" text={note} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s2, padding: space.s3, borderWidth: 1, borderRadius: radius.sm },
});
