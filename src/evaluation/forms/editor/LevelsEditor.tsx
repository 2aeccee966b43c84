import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field, PointsField, readPoints } from '@/core/controls';
import { en, fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { addLevel, type Edit, removeLevel, setLevel } from './edits';
import { type LevelRow, LIMITS } from './FormDraft';
import { Tiny } from './Tiny';

interface LevelsEditorProps {
  levels: readonly LevelRow[];
  edit: (change: Edit) => void;
}

export const LevelsEditor = memo(function LevelsEditor({ levels, edit }: LevelsEditorProps) {
  const lowest = levels.length - 1;
  return (
    <Card>
      <T v="title" role="heading">
        سطح‌های عملکرد
        <T v="small" muted>{`  ${fa(levels.length)} از ${fa(LIMITS.levels)}`}</T>
      </T>
      <T v="small" muted>
        سطح هر ارزیابی از امتیاز کل (از ۱۰۰) به دست می‌آید و با فرم ذخیره می‌شود؛ ارزیابی‌های ثبت‌شده سطح نسخه
        خودشان را نگه می‌دارند.
      </T>
      {levels.map(({ id, floor, label }, at) => (
        <Row key={id} style={styles.row}>
          <View style={styles.floor}>
            {at < lowest ? (
              <PointsField
                label={at === 0 ? 'از امتیاز' : undefined}
                aria-label={`سطح ${fa(at + 1)}، از امتیاز`}
                placeholder="۸۵"
                maxLength={5}
                value={floor}
                onChangeText={(text) => edit(setLevel(id, { floor: text }))}
              />
            ) : (
              <>
                <T v="xs" muted>
                  حد پایین
                </T>
                <T v="small">{below(levels[at - 1])}</T>
              </>
            )}
          </View>
          <View style={styles.name}>
            <Field
              label={at === 0 ? 'نام سطح' : undefined}
              aria-label={`نام سطح ${fa(at + 1)}`}
              placeholder="مثلاً خوب"
              maxLength={30}
              value={label}
              onChangeText={(text) => edit(setLevel(id, { label: text }))}
            />
          </View>
          <Tiny
            icon="close"
            label="حذف سطح"
            disabled={at === lowest || levels.length <= LIMITS.fewestLevels}
            onPress={() => edit(removeLevel(id))}
          />
        </Row>
      ))}
      <Row>
        <Button
          small
          icon="plus"
          title="افزودن سطح"
          disabled={levels.length >= LIMITS.levels}
          onPress={() => edit(addLevel)}
        />
      </Row>
    </Card>
  );
});

/** The lowest level takes what lies below the one above it. */
function below(above: LevelRow | undefined): string {
  const floor = above?.floor.trim() ?? '';
  return readPoints(floor) === null ? 'بقیه' : `کمتر از ${fa(en(floor))}`;
}

const styles = StyleSheet.create({
  row: { alignItems: 'flex-end' },
  floor: { width: 88, minHeight: space.tap, justifyContent: 'center' },
  name: { flex: 1 },
});
