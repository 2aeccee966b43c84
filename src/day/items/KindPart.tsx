import { useState } from 'react';
import { View } from 'react-native';
import { Button, Segmented } from '@/core/controls';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { PlanEntry } from '../PlanEntry';
import type { PlanOps } from '../plans';
import { CompanionPicker, useCompanion } from '../plans/companions';

type VisitKind = 'visit' | 'double';

const KINDS: readonly { id: VisitKind; label: string }[] = [
  { id: 'visit', label: 'ویزیت' },
  { id: 'double', label: 'دابل ویزیت' },
];

interface KindPartProps {
  p: PlanEntry;
  isLocked: boolean;
  ops: PlanOps;
  onClose: () => void;
}

/** Turns a visit into a double visit and back, or lets somebody else come along. */
export function KindPart({ p, isLocked, ops, onClose }: KindPartProps) {
  const isDouble = p.kind === 'double';
  const own: VisitKind = isDouble ? 'double' : 'visit';
  const [kind, setKind] = useState(own);
  const companion = useCompanion({
    rep: ops.rep,
    enabled: kind === 'double',
    given: isDouble ? (p.companion_id ?? null) : undefined,
  });
  const isOtherCompanion = String(companion.value ?? '') !== String(p.companion_id ?? '');
  const isChanged = kind !== own || (kind === 'double' && isOtherCompanion);

  const save = () => {
    onClose();
    return ops.run(ops.kind, { item: p, kind, companion: kind === 'double' ? companion.value : null });
  };
  return (
    <View style={{ gap: space.s2 }}>
      <T v="label">نوع ویزیت</T>
      <Segmented value={kind} options={KINDS} onChange={setKind} />
      {kind === 'double' && <CompanionPicker of={companion} named={p.companion} />}
      {isLocked && isChanged && (
        <T v="small" muted>
          این هفته قفل است؛ پس از ثبت، علت تغییر پرسیده می‌شود و برای مدیر ثبت می‌شود.
        </T>
      )}
      <Button
        title={kind === 'double' && isDouble ? 'ثبت همراه' : 'ثبت نوع ویزیت'}
        disabled={!isChanged || (kind === 'double' && companion.isWaiting)}
        onPress={save}
      />
    </View>
  );
}
