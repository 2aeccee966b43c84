import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Field } from '@/core/controls';
import { ListRow } from '@/core/layout';
import { Press } from '@/core/press';
import { Sheet } from '@/core/sheets';
import { Badge, ErrorView, Loading } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { companionGroups, RELATION } from './relations';
import type { CompanionChoice } from './useCompanion';

const LABEL = 'همراه دابل ویزیت';
const NOBODY = 'بدون همراه مشخص';

/** More people than this are searched. */
const FEW = 12;

interface CompanionPickerProps {
  of: CompanionChoice;
  /** Somebody who was named before, and may not be in the list. */
  named?: { id: string | number; name?: string | null } | null;
}

/** Chooses who comes along to a double visit. */
export function CompanionPicker({ of, named }: CompanionPickerProps) {
  const { people, value, isChosen, isLoading, choose } = of;
  const { c } = useTheme();
  const [open, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const isValue = ({ id }: { id: string | number }) => value !== null && String(id) === String(value);
  const listed = people.find(isValue);
  const name = listed?.name ?? (named && isValue(named) ? named.name : undefined);
  const shown = name ?? (isLoading && !(isChosen && value === null) ? 'در حال بارگیری…' : NOBODY);
  const relation = listed?.relation;
  const badge = relation ? (RELATION[relation] ?? { label: relation, tone: undefined }) : undefined;

  const pick = (id: string | null) => {
    choose(id);
    setOpen(false);
    setSearch('');
  };
  return (
    <View style={styles.column}>
      <T v="label">{LABEL}</T>
      <Press
        role="button"
        aria-label={`${LABEL}: ${shown}`}
        onPress={() => setOpen(true)}
        style={[styles.box, { backgroundColor: c.field, borderColor: c.line }]}
      >
        <Icon name="account-multiple-outline" />
        <T numberOfLines={1} muted={!name} style={styles.name}>
          {shown}
        </T>
        {badge && <Badge label={badge.label} tone={badge.tone} />}
        <Icon name="chevron-down" size={18} />
      </Press>
      <T v="xs" muted>
        همراه، این برنامه را در تقویم خود می‌بیند و پس از ویزیت آن را ارزیابی می‌کند.
      </T>
      {of.error && <ErrorView error={of.error} retry={of.retry} />}
      <Sheet open={open} onClose={() => setOpen(false)} title={LABEL}>
        {people.length > FEW && <Field placeholder="جستجو" value={search} onChangeText={setSearch} />}
        <View>
          <ListRow
            title={NOBODY}
            end={value === null && !isLoading ? <Icon name="check" color={c.blue} /> : <View />}
            onPress={() => pick(null)}
          />
          {companionGroups(people, search).map(({ group, people: those }) => (
            <View key={group}>
              <T v="small" muted style={styles.group}>
                {group}
              </T>
              {those.map((one) => (
                <ListRow
                  key={one.id}
                  title={one.name}
                  meta={one.area}
                  end={isValue(one) ? <Icon name="check" color={c.blue} /> : <View />}
                  onPress={() => pick(one.id)}
                />
              ))}
            </View>
          ))}
        </View>
        {isLoading && <Loading />}
        {of.error && <ErrorView error={of.error} retry={of.retry} />}
        {!isLoading && !of.error && people.length === 0 && (
          <T v="small" muted>
            همراهی برای این مدرپ پیدا نشد.
          </T>
        )}
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s1 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    borderWidth: 1,
    borderRadius: radius.sm,
    paddingHorizontal: space.s3,
  },
  name: { flex: 1 },
  group: { paddingTop: space.s3 },
});
