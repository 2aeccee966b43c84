import { useState } from 'react';
import { openPage } from '@/core/navigation';
import { familyOfType, typeDef, useDefs } from '@/records/definitions';
import { useFormType } from '@/records/form';
import { RecordFormSheet } from '@/records/form/cards';
import type { PlanOps } from '../plans';
import { AddSheet } from './AddSheet';
import { tileOpens } from './chosen';
import { tilesOf } from './tiles';

const USUAL = 'visit';

export interface AddPlanSheetProps {
  open: boolean;
  /** Opens it again: something that was sent from it came back. */
  onOpen: () => void;
  onClose: () => void;
  day: string;
  /** The company's names of plan kinds. */
  kinds: Readonly<Record<string, string>>;
  ops: PlanOps;
  isRep: boolean;
  /** The rep whose plan shows. */
  rep: { id: number | string };
}

/** Adds something to a day of a rep's plan. */
export function AddPlanSheet(props: AddPlanSheetProps) {
  const { open, onOpen, onClose, day, kinds, ops, isRep, rep } = props;
  const defs = useDefs();
  const [code, setCode] = useState(USUAL);
  const [activity, setActivity] = useState<string>();
  const activityType = useFormType(activity);
  const [wasOpen, setWasOpen] = useState(open);
  const tiles = tilesOf(defs, kinds, isRep);

  // the company may have given the chosen type up since; a form that is open keeps it
  if (open !== wasOpen) {
    setWasOpen(open);
    const isOffered = tiles.some((tile) => tile.code === code) && tileOpens(typeDef(defs, code)) === 'here';
    if (open && !isOffered) setCode(USUAL);
  }

  const pick = (picked: string) => {
    const type = typeDef(defs, picked);
    const way = tileOpens(type);
    if (way === 'here') return setCode(picked);
    onClose();
    if (way === 'sheet') return setActivity(picked);
    const more = familyOfType(type) === 'activity' ? '&plan=1' : ops.rep ? `&rep=${ops.rep}` : '';
    openPage(`/record/new?type=${encodeURIComponent(picked)}&day=${day}${more}`);
  };

  return (
    <>
      {/* nothing that was meant for one day or rep goes to another */}
      <AddSheet
        key={`${day} ${rep.id}`}
        open={open}
        onOpen={onOpen}
        onClose={onClose}
        day={day}
        ops={ops}
        tiles={tiles}
        code={code}
        onPick={pick}
      />
      {activityType && (
        <RecordFormSheet
          key={day}
          type={activityType}
          opts={{ day, plan: true }}
          onClose={() => setActivity(undefined)}
        />
      )}
    </>
  );
}
