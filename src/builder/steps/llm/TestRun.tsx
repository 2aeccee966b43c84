import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StepTestResult } from '@/builder/StepTestResult';
import { typePath } from '@/builder/typePath';
import { api } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { FieldDef, StepEntry } from '@/records/definitions';
import { sampleLabel, sampleNames } from './prompt';
import { RunResult } from './RunResult';
import { testBody } from './testBody';

interface TestRunProps {
  code: string;
  entry: StepEntry;
  fields: readonly FieldDef[];
}

/** Tries an AI step as it stands on the page. */
export function TestRun({ code, entry, fields }: TestRunProps) {
  const { c } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const [samples, setSamples] = useState<Readonly<Record<string, string>>>({});
  const [record, setRecord] = useState('');
  const [result, setResult] = useState<StepTestResult>();
  const [error, setError] = useState<string>();
  const settings = entry.settings ?? {};
  const names = sampleNames(settings.prompt);

  const run = useAction(() =>
    api.post<StepTestResult>(
      typePath(code, 'steps', entry.id, 'test'),
      testBody(settings, names, samples, record),
    ),
  );
  const start = () =>
    run.mutate(undefined, {
      onSuccess: (answer) => {
        setResult(answer);
        setError(undefined);
      },
      onError: (failure) => setError(errorText(failure)),
    });

  if (!isOpen)
    return (
      <Row>
        <Button small icon="play-outline" title="اجرای آزمایشی" onPress={() => setOpen(true)} />
      </Row>
    );
  return (
    <View style={[styles.block, { borderColor: c.line2 }]}>
      <T v="label">اجرای آزمایشی</T>
      <T v="xs" muted>
        گام یک بار با همین تنظیم‌ها روی نمونه اجرا می‌شود و چیزی در رکوردی نوشته نمی‌شود؛ این اجرا از سقف روزانه
        کم می‌کند.
      </T>
      {names.map((name) => (
        <Field
          key={name}
          label={sampleLabel(name, fields)}
          multiline={name !== 'title'}
          value={samples[name] ?? ''}
          onChangeText={(text) => setSamples((before) => ({ ...before, [name]: text }))}
        />
      ))}
      <Field
        label="یا شماره یک رکورد"
        keyboardType="number-pad"
        hint="به‌جای نمونه، ورودی‌ها از این رکورد خوانده می‌شود."
        value={fa(record)}
        onChangeText={setRecord}
      />
      <Row>
        <Button kind="primary" icon="play" title="اجرا" busy={run.isPending} onPress={start} />
        <Button title="بستن" onPress={() => setOpen(false)} />
      </Row>
      {error && (
        <T v="small" color={c.red}>
          {error}
        </T>
      )}
      {result && <RunResult result={result} />}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: space.s2, borderTopWidth: 1, paddingTop: space.s3 } });
