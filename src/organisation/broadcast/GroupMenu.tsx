import { useState } from 'react';
import { View } from 'react-native';
import { Button, Chip } from '@/core/controls';
import { TickRow } from '@/core/data';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Sheet } from '@/core/sheets';
import type { GroupKind, RepGroup } from './BroadcastData';
import { idsOf, isFull } from './recipients';

interface GroupsProps {
  groups: readonly RepGroup[];
  picked: readonly string[];
  /** Takes the reps in, or out when all of them are. */
  onToggle: (ids: readonly string[]) => void;
}

const KINDS: { kind: GroupKind; name: string }[] = [
  { kind: 'line', name: 'لاین' },
  { kind: 'province', name: 'استان' },
  { kind: 'manager', name: 'سرپرست' },
];

/** Reps who are picked together. */
export function Groups({ groups, picked, onToggle }: GroupsProps) {
  return (
    <Row wrap>
      {groups
        .filter(({ kind }) => kind === 'status')
        .map((group) => {
          const ids = idsOf(group);
          return (
            <Chip
              key={group.key}
              label={group.label}
              n={ids.length}
              on={isFull(ids, picked)}
              onPress={() => onToggle(ids)}
            />
          );
        })}
      {KINDS.map(({ kind, name }) => {
        const own = groups.filter((group) => group.kind === kind);
        return (
          own.length > 0 && (
            <GroupMenu key={kind} name={name} groups={own} picked={picked} onToggle={onToggle} />
          )
        );
      })}
    </Row>
  );
}

function GroupMenu({ name, groups, picked, onToggle }: GroupsProps & { name: string }) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const all = groups.map((group) => ({ ...group, ids: idsOf(group) }));
  const full = all.filter(({ ids }) => isFull(ids, picked)).length;
  return (
    <>
      <Chip label={full > 0 ? `${name} (${fa(full)})` : name} on={full > 0} onPress={() => setOpen(true)} />
      <Sheet
        open={isOpen}
        onClose={close}
        title={`انتخاب بر اساس ${name}`}
        footer={<Button title="بستن" onPress={close} />}
      >
        <View>
          {all.map(({ key, label, ids }) => (
            <TickRow
              key={key}
              id={key}
              title={label}
              meta={`${fa(ids.length)} مدرپ`}
              on={isFull(ids, picked)}
              onToggle={() => onToggle(ids)}
            />
          ))}
        </View>
      </Sheet>
    </>
  );
}
