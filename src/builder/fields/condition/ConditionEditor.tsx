import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { condTargets, condText, fromDraft, type GroupMode, toDraft } from '@/builder/spec/conditions';
import { Button, IconButton, Segmented } from '@/core/controls';
import { Row } from '@/core/layout';
import { Steady, SteadyCards } from '@/core/press';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { type Condition, type FieldDef, listLabel, useDefs } from '@/records/definitions';
import { LeafBox } from './LeafBox';
import {
  addGroup,
  addTest,
  addToGroup,
  draftOf,
  type Lines,
  linesOf,
  NO_LINES,
  removeLine,
  removeTest,
  setGroupMode,
  setTest,
} from './lines';

interface ConditionEditorProps {
  title: string;
  hint: string;
  value: Condition | null | undefined;
  fields: readonly FieldDef[];
  /** The field whose condition it is. */
  own: string;
  onChange: (condition: Condition | null) => void;
}

const MODES: readonly { id: GroupMode; label: string }[] = [
  { id: 'all', label: 'همه این شرط‌ها' },
  { id: 'any', label: 'دست‌کم یکی از آنها' },
];

/** Edits a condition of up to two levels; a deeper one is only told, and can be cleared. */
export function ConditionEditor({ title, hint, value, fields, own, onChange }: ConditionEditorProps) {
  const { c } = useTheme();
  const defs = useDefs();
  const [lines, setLines] = useState<Lines | undefined>(() => {
    const draft = toDraft(value);
    return draft && linesOf(draft);
  });
  const targets = condTargets(fields, own);
  const textOf = (condition: unknown) =>
    condText(condition, fields, (list, key) => listLabel(defs, list, key));

  const put = (next: Lines) => {
    setLines(next);
    onChange(fromDraft(draftOf(next)));
  };

  if (!lines)
    return (
      <View role="group" aria-label={title} style={styles.column}>
        <T v="label">{title}</T>
        <T v="small">{textOf(value)}</T>
        <T v="xs" muted>
          این شرط چندلایه‌تر از آن است که اینجا ویرایش شود.
        </T>
        <Row>
          <Button small kind="ghost" icon="close" title="پاک کردن این شرط" onPress={() => put(NO_LINES)} />
        </Row>
      </View>
    );

  const condition = fromDraft(draftOf(lines));
  return (
    <View role="group" aria-label={title} style={styles.column}>
      <T v="label">{title}</T>
      <T v="xs" muted>
        {hint}
      </T>
      {targets.length === 0 ? (
        <T v="small" muted>
          فیلد دیگری در این فرم نیست که شرط به آن وابسته شود.
        </T>
      ) : (
        lines.lines.length === 0 && (
          <T v="small" muted>
            بدون شرط.
          </T>
        )
      )}
      {lines.lines.length > 1 && (
        <Segmented value={lines.mode} options={MODES} onChange={(mode) => put({ ...lines, mode })} />
      )}
      {lines.lines.length > 0 && (
        <SteadyCards list="" keys={lines.lines.flatMap(({ tests }) => tests.map(({ id }) => String(id)))}>
          <Steady gap={space.s2}>
            {lines.lines.map(({ id, mode, tests }) => {
              const boxes = tests.map((test) => (
                <LeafBox
                  key={test.id}
                  leaf={test.leaf}
                  fields={fields}
                  targets={targets}
                  onChange={(leaf) => put(setTest(lines, id, test.id, leaf))}
                  onRemove={() => put(removeTest(lines, id, test.id))}
                />
              ));
              if (!mode) return boxes[0];
              return (
                <View key={id} style={[styles.group, { backgroundColor: c.surface2 }]}>
                  <Row>
                    <T bold style={styles.grow}>
                      گروه
                    </T>
                    <IconButton
                      icon="close"
                      label="برداشتن این گروه"
                      onPress={() => put(removeLine(lines, id))}
                    />
                  </Row>
                  {tests.length > 1 && (
                    <Segmented
                      value={mode}
                      options={MODES}
                      onChange={(next) => put(setGroupMode(lines, id, next))}
                    />
                  )}
                  {boxes}
                  <Row>
                    <Button
                      small
                      kind="ghost"
                      icon="plus"
                      title="افزودن شرط به گروه"
                      onPress={() => put(addToGroup(lines, id))}
                    />
                  </Row>
                </View>
              );
            })}
          </Steady>
        </SteadyCards>
      )}
      {targets.length > 0 && (
        <Row wrap>
          <Button small kind="ghost" icon="plus" title="افزودن شرط" onPress={() => put(addTest(lines))} />
          {lines.lines.length > 0 && (
            <Button
              small
              kind="ghost"
              icon="format-list-group"
              title="افزودن گروه"
              onPress={() => put(addGroup(lines))}
            />
          )}
        </Row>
      )}
      {condition && (
        <T v="small">
          <T v="small" bold>
            {'یعنی: '}
          </T>
          {textOf(condition)}
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  group: { gap: space.s2, padding: space.s3, borderRadius: radius.sm },
  grow: { flex: 1 },
});
