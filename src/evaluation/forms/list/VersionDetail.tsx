import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Select, TextLink } from '@/core/controls';
import { Bullets } from '@/core/data';
import { fa, jdate } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { EvalFormVersion } from '@/evaluation/EvalForm';
import { changes } from './changes';
import { levelTexts } from './levelTexts';

interface VersionDetailProps {
  version: EvalFormVersion;
  /** All of the form. */
  versions: readonly EvalFormVersion[];
  onBack: () => void;
}

const NO_OTHER = 'بدون مقایسه';

/** One version of a form beside another: at first the one before it. */
export function VersionDetail({ version, versions, onBack }: VersionDetailProps) {
  const [compared, setCompared] = useState<number | null>(version.version - 1);
  const other = versions.find((one) => one.version === compared);
  const { spec } = version;
  return (
    <>
      <TextLink label="همه نسخه‌ها" onPress={onBack} />
      <T v="small" muted>
        {[
          jdate(version.created_at),
          version.by_name,
          `${fa(version.evaluations)} ارزیابی با این نسخه`,
          version.active && 'نسخه فعلی',
        ]
          .filter(Boolean)
          .join(' | ')}
      </T>
      {versions.length > 1 && (
        <Select
          label="مقایسه با"
          value={other?.version}
          placeholder={NO_OTHER}
          allowEmpty={NO_OTHER}
          options={versions
            .filter((one) => one !== version)
            .map((one) => ({
              value: one.version,
              label: `نسخه ${fa(one.version)}${one.active ? ' (فعلی)' : ''}`,
              sub: jdate(one.created_at),
            }))}
          onChange={setCompared}
        />
      )}
      {other && <Comparison one={version} two={other} />}
      {spec.dims.map(({ key, label, weight, criteria }) => (
        <View key={key} style={styles.dim}>
          <Row>
            <T bold style={styles.label}>
              {label}
            </T>
            <T bold>{fa(weight)}</T>
          </Row>
          {criteria.map((one) => (
            <T key={one.key} v="small">{`• ${one.label}`}</T>
          ))}
        </View>
      ))}
      <T v="small" muted>
        {`سطح‌ها: ${levelTexts(spec).join(' | ')}`}
      </T>
    </>
  );
}

/** Read from the older version to the newer one, whichever was opened. */
function Comparison({ one, two }: { one: EvalFormVersion; two: EvalFormVersion }) {
  const [older, newer] = one.version < two.version ? [one, two] : [two, one];
  const lines = changes(older, newer);
  return (
    <Card tone="ai">
      <CardHeader title={`تغییرات نسخه ${fa(newer.version)} نسبت به نسخه ${fa(older.version)}`} />
      {lines.length > 0 ? <Bullets items={lines} /> : <T v="small">ابعاد، معیار‌ها، وزن‌ها و سطح‌ها یکی است.</T>}
    </Card>
  );
}

const styles = StyleSheet.create({
  dim: { gap: space.s1 },
  label: { flex: 1 },
});
