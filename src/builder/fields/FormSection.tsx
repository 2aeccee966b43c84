import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Press, Steady, SteadyCards } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space } from '@/core/theme';
import { type FieldDef, fieldLabel, listLabel, useDefs } from '@/records/definitions';
import { type EditorContext, Note } from '../parts';
import { checkSpec } from '../spec/checkSpec';
import { knownItems } from '../spec/conditions';
import { fieldChanged, placeField } from '../spec/fields';
import { EVENT } from '../spec/ways';
import { FieldRow } from './FieldRow';
import { fieldWords } from './fieldWords';
import { isHeldByStep } from './isHeldByStep';
import { DragList } from './order';
import { FieldSheet } from './sheet';
import { useFieldEdits } from './useFieldEdits';

const keyOf = ({ key }: FieldDef) => key;

/** The fields of a type, in the order in which its form asks them. */
export function FormSection({ ctx }: { ctx: EditorContext }) {
  const { page, one, spec, loaded, ro, set } = ctx;
  const { fields } = spec;
  const { kinds, lists, limits } = page;
  const defs = useDefs();
  const [showsRetired, setShowsRetired] = useState(false);
  const edits = useFieldEdits(ctx, () => setShowsRetired(true));

  const active = fields.filter(({ retired }) => !retired);
  const retired = fields.filter((field) => field.retired);
  const isFull = fields.length >= limits.fields;
  const canMove = !ro && active.length > 1;
  const findings = checkSpec(spec, page.catalogue, undefined, undefined, knownItems(defs, loaded.fields));
  const isEvent = one.type.base === EVENT;

  const row = (field: FieldDef, pos: number | undefined, last: boolean) => {
    const own = loaded.fields.find(({ key }) => key === field.key);
    return (
      <FieldRow
        key={field.key}
        f={field}
        pos={pos}
        last={last}
        {...fieldWords(field, {
          kinds,
          lists,
          fields,
          isEvent,
          listLabel: (list, key) => listLabel(defs, list, key),
        })}
        issue={findings.find(({ key }) => key === field.key)?.text}
        isNew={!own}
        isChanged={!ro && fieldChanged(field, own)}
        used={one.used[field.key] ?? 0}
        onOpen={ro ? undefined : edits.open}
      />
    );
  };

  return (
    <>
      <Card>
        <Row wrap>
          <T v="title" role="heading" style={styles.title}>
            {'فیلد‌های فرم '}
            <T v="small" muted>
              {fa(active.length)}
            </T>
          </T>
          {canMove && (
            <T v="xs" muted>
              به همین ترتیب در فرم؛ برای جابه‌جایی بکشید
            </T>
          )}
        </Row>
        <Note
          icon="information-outline"
          text="اینها فیلد‌های خود این نوع‌اند؛ آنچه خانواده‌اش با خود می‌آورد (عنوان، زمان، مکان، …) در «مراحل» است."
        />
        {active.length === 0 && (
          <T v="small" muted>
            این نوع هنوز فیلدی از خود ندارد.
          </T>
        )}
        <DragList
          items={active}
          keyOf={keyOf}
          labelOf={fieldLabel}
          disabled={!canMove}
          onPlace={(key, to) => set((now) => ({ ...now, fields: placeField(now.fields, key, to) }))}
          render={(field, at) => row(field, at, at === active.length - 1)}
        />
        {!ro && (
          <Row wrap>
            <Button icon="plus" title="افزودن فیلد" disabled={isFull} onPress={edits.add} />
            {isFull && <T v="xs" muted>{`یک نوع بیش از ${fa(limits.fields)} فیلد نمی‌گیرد.`}</T>}
          </Row>
        )}
      </Card>
      {retired.length > 0 && (
        <Card>
          <Press
            role="button"
            aria-expanded={showsRetired}
            onPress={() => setShowsRetired(!showsRetired)}
            style={styles.head}
          >
            <Icon name="archive-outline" />
            <T bold style={styles.grow}>
              {'بازنشسته‌ها '}
              <T v="small" muted>
                {fa(retired.length)}
              </T>
            </T>
            <Icon name={showsRetired ? 'chevron-up' : 'chevron-down'} />
          </Press>
          {showsRetired && (
            <SteadyCards list="" keys={retired.map(keyOf)}>
              <Steady>
                {retired.map((field, at) => (
                  <Row key={field.key}>
                    <View style={styles.grow}>{row(field, undefined, at === retired.length - 1)}</View>
                    {!ro && !field.fixed && (
                      <Button small icon="restore" title="برگرداندن" onPress={() => edits.restore(field)} />
                    )}
                  </Row>
                ))}
              </Steady>
            </SteadyCards>
          )}
        </Card>
      )}
      {edits.opening && <OpenField key={edits.opening.count} ctx={ctx} edits={edits} {...edits.opening} />}
    </>
  );
}

interface OpenFieldProps {
  ctx: EditorContext;
  edits: ReturnType<typeof useFieldEdits>;
  field: FieldDef;
  open: boolean;
}

function OpenField({ ctx, edits, field, open }: OpenFieldProps) {
  const { one, spec, loaded } = ctx;
  const { key, fixed } = field;
  const isIn = (fields: readonly FieldDef[] | undefined) => !!fields?.some((other) => other.key === key);
  const used = one.used[key] ?? 0;
  const published = isIn(one.spec?.fields);
  const canRemove = isIn(spec.fields) && !fixed && used === 0 && !isHeldByStep(ctx, key);
  return (
    <FieldSheet
      ctx={ctx}
      open={open}
      field={field}
      isNew={!isIn(loaded.fields)}
      kindLocked={
        used > 0
          ? 'نوع فیلدی که در رکورد‌ها پر شده است عوض نمی‌شود؛ آن را بازنشسته کنید و فیلد تازه‌ای بسازید.'
          : published
            ? 'نوع فیلدی که در نسخه منتشرشده هست عوض نمی‌شود؛ برای نوعی دیگر، فیلد تازه‌ای بسازید.'
            : undefined
      }
      used={used}
      published={published}
      onApply={edits.apply}
      onRemove={canRemove ? () => edits.remove(field) : undefined}
      onClose={edits.close}
    />
  );
}

const styles = StyleSheet.create({
  title: { flexGrow: 1 },
  grow: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s2, minHeight: space.tap },
});
