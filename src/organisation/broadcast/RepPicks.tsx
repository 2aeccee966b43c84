import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Chip, Field, TextLink } from '@/core/controls';
import { useSteps } from '@/core/data';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import type { Recipient, RepGroup } from './BroadcastData';
import { Groups } from './GroupMenu';
import { found, present, toggleGroup, withAll } from './recipients';

interface RepPicksProps {
  reps: readonly Recipient[];
  groups: readonly RepGroup[];
  picked: readonly string[];
  onChange: (picked: string[]) => void;
  /** Of one rep. */
  onToggle: (id: string) => void;
}

/** More than these are searched. */
const FEW = 8;

/** To whom a message goes: single reps, and groups of them. */
export function RepPicks({ reps, groups, picked, onChange, onToggle }: RepPicksProps) {
  const [typed, setTyped] = useState('');
  const isSearched = reps.length > FEW;
  const text = isSearched ? typed.trim() : '';
  const matching = found(reps, text);
  const drawn = useSteps(matching.length);
  const ids = matching.map(({ id }) => String(id));
  const chosen = new Set(picked);
  const isPicked = picked.length > 0;
  return (
    <>
      {groups.length > 0 && (
        <>
          <T v="small" muted>
            گروه‌ها: هر گروه مدرپ‌هایش را انتخاب یا از انتخاب خارج می‌کند.
          </T>
          <Groups groups={groups} picked={picked} onToggle={(some) => onChange(toggleGroup(picked, some))} />
        </>
      )}
      {isSearched && <Field placeholder="جستجوی نام، منطقه یا لاین" value={typed} onChangeText={setTyped} />}
      <Row wrap>
        {matching.slice(0, drawn).map(({ id, name }) => (
          <RepChip key={id} id={String(id)} name={name} on={chosen.has(String(id))} onToggle={onToggle} />
        ))}
        {matching.length === 0 && text !== '' && <T v="small" muted>{`مدرپی با «${text}» پیدا نشد.`}</T>}
      </Row>
      <Row wrap>
        <T v="small" bold={isPicked} muted={!isPicked} style={styles.state}>
          {isPicked
            ? `${fa(present(picked, reps).length)} از ${fa(reps.length)} مدرپ انتخاب شده`
            : 'هیچ مدرپی انتخاب نشده است.'}
        </T>
        {text !== '' && ids.some((id) => !picked.includes(id)) && (
          <TextLink label={`انتخاب ${fa(ids.length)} نتیجه`} onPress={() => onChange(withAll(picked, ids))} />
        )}
        {isPicked && <TextLink label="پاک کردن انتخاب" onPress={() => onChange([])} />}
      </Row>
    </>
  );
}

interface RepChipProps {
  id: string;
  name: string;
  on: boolean;
  onToggle: (id: string) => void;
}

/** One of very many: a tap draws only its own chip again. */
const RepChip = memo(function RepChip({ id, name, on, onToggle }: RepChipProps) {
  return <Chip label={name} on={on} onPress={() => onToggle(id)} />;
});

const styles = StyleSheet.create({ state: { flexGrow: 1 } });
