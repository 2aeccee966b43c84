import { StyleSheet, View } from 'react-native';
import { Locked } from '@/builder/parts';
import type { FieldKindDef } from '@/builder/TypeCatalogue';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { Labelled } from '@/records/fields/inputs';
import { KindTile } from './KindTile';
import type { FieldDraft } from './useFieldDraft';

interface KindPartProps {
  draft: FieldDraft;
  kinds: readonly FieldKindDef[];
  base: string;
  /** Why the kind can't be changed. */
  locked: string | undefined;
}

export function KindPart({ draft, kinds, base, locked }: KindPartProps) {
  const { kind, fixed } = draft.field;
  if (locked || fixed)
    return (
      <>
        <Locked label="نوع فیلد" value={kinds.find((one) => one.kind === kind)?.label ?? kind} />
        {!fixed && (
          <T v="xs" muted>
            {locked}
          </T>
        )}
      </>
    );
  return (
    <Labelled label="نوع فیلد">
      <View role="radiogroup" aria-label="نوع فیلد" style={styles.tiles}>
        {kinds
          .filter(({ only }) => !only || only === base)
          .map((one) => (
            <KindTile
              key={one.kind}
              kind={one.kind}
              label={one.label}
              on={one.kind === kind}
              onPress={() => {
                if (one.kind !== kind) draft.setKind(one.kind);
              }}
            />
          ))}
      </View>
    </Labelled>
  );
}

const styles = StyleSheet.create({ tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 } });
