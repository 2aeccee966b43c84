import { StyleSheet, View } from 'react-native';
import { type EditorContext, Locked, Note } from '@/builder/parts';
import { canSwitch } from '@/builder/spec/rights';
import { setOn, setSetting, settingValue } from '@/builder/spec/settings';
import { changeEntry, loadedEntry } from '@/builder/spec/steps';
import type { StepDef, StepSettingDef } from '@/builder/TypeCatalogue';
import { IconButton, Toggle } from '@/core/controls';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { StepEntry } from '@/records/definitions';
import { SettingInput, valueText } from '../settings';
import { PromptInput } from './PromptInput';
import { Runs } from './Runs';
import { TestRun } from './TestRun';

interface LlmStepEditorProps {
  ctx: EditorContext;
  entry: StepEntry;
  def: StepDef;
}

const BUILDER_ONLY = 'این گام را فقط سازنده تغییر می‌دهد.';

/** A step in which the AI reads a record, and fills its fields or leaves a note. */
export function LlmStepEditor({ ctx, entry, def }: LlmStepEditorProps) {
  const { one, spec, loaded, level, set } = ctx;
  const { c } = useTheme();
  const { id } = entry;
  const isOn = entry.on !== false;
  const isBuilder = level === 'builder';
  const before = loadedEntry(loaded, id);
  const change = (make: (now: StepEntry) => StepEntry) => set((now) => changeEntry(now, id, make));
  const put = (t: StepSettingDef, value: unknown) => change((now) => setSetting(now, t, value, before));
  const stats = one.llm[id];
  const prompt = def.settings.find(({ key }) => key === 'prompt');
  const text = prompt && settingValue(entry, prompt);

  return (
    <View style={[styles.card, { borderColor: c.violet, backgroundColor: isOn ? c.surface : c.surface2 }]}>
      <Row>
        <Icon name="robot-outline" color={c.violet} />
        <T bold style={styles.label}>
          {def.label}
        </T>
        {!isOn && <Badge label="خاموش" />}
        {isBuilder ? (
          <IconButton
            icon="trash-can-outline"
            label="برداشتن این گام"
            onPress={() => set((now) => ({ ...now, steps: now.steps.filter((one) => one.id !== id) }))}
          />
        ) : (
          <Icon name="lock-outline" size={16} />
        )}
      </Row>
      {canSwitch('llm', one.switchable, level) && (
        <Toggle label="روشن" value={isOn} onChange={(on) => change((now) => setOn(now, on, before))} />
      )}
      {isBuilder && prompt && (
        <PromptInput
          t={prompt}
          value={typeof text === 'string' ? text : ''}
          fields={spec.fields}
          onChange={(next) => put(prompt, next)}
        />
      )}
      {def.settings.map((t) => {
        const value = settingValue(entry, t);
        if (!isBuilder) return <Locked key={t.key} label={t.label} value={valueText(ctx, t, value)} />;
        if (t === prompt) return null;
        return <SettingInput key={t.key} ctx={ctx} t={t} value={value} onChange={(next) => put(t, next)} />;
      })}
      {!isBuilder && <Note icon="lock-outline" text={BUILDER_ONLY} />}
      {isBuilder && <TestRun code={one.type.code} entry={entry} fields={spec.fields} />}
      {stats && <Runs stats={stats} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s3, padding: space.s3, borderWidth: 1, borderRadius: radius.sm },
  label: { flex: 1 },
});
