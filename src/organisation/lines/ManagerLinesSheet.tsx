import { useState } from 'react';
import { ApiError, api, path } from '@/core/client';
import { Button } from '@/core/controls';
import { type DoneReply, useCertain, useSheetSave } from '@/core/done';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { relisted } from '@/core/newest';
import { readNewest, rows } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { FailureBanner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { ORG_CHANGED, type ProductLine } from '../ProductLine';
import { LinePicks } from './LinePicks';
import type { ManagerRecord, OrgData } from './LinesData';
import { isSameSet } from './picks';

interface ManagerLinesSheetProps {
  open: boolean;
  onClose: () => void;
  /** As he was read last. */
  manager: ManagerRecord;
  lines: readonly ProductLine[];
}

/** Which lines a manager holds. */
export function ManagerLinesSheet(props: ManagerLinesSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <LinesFormSheet key={count} {...props} />;
}

const idsOf = ({ lines }: ManagerRecord) => rows(lines).map(({ id }) => id);

function LinesFormSheet({ open, onClose, manager, lines }: ManagerLinesSheetProps) {
  const held = idsOf(manager);
  const [seen, setSeen] = useState(held);
  const [picked, setPicked] = useState(held);
  if (!isSameSet(held, seen)) {
    setSeen(held);
    setPicked(relisted(picked, seen, held));
  }
  const certain = useCertain<OrgData>('/admin/org');
  const newest = ({ managers }: OrgData) => rows(managers).find(({ id }) => id === manager.id);
  const change = async () => {
    const now = newest(await readNewest<OrgData>('/admin/org'));
    if (!now) throw new ApiError(404, 'این مدیر دیگر وجود ندارد؛ چیزی ذخیره نشد.');
    const ids = relisted(picked, seen, idsOf(now));
    return certain({
      change: () => api.patch<DoneReply>(path('admin', 'managers', manager.id), { lines: ids }),
      isMade: (answer) => {
        const made = newest(answer);
        return !!made && isSameSet(idsOf(made), ids);
      },
    });
  };
  const save = useSheetSave<void>({
    change,
    invalidate: ORG_CHANGED,
    nameOf: () => manager.name,
    open,
    onClose,
  });
  const close = useCloseGuard(!isSameSet(picked, held), DROPS_CHANGES, onClose, save.isPending);
  return (
    <Sheet
      open={open}
      onClose={close}
      title={`لاین‌های ${manager.name}`}
      footer={<Button kind="primary" title="ذخیره" busy={save.isPending} onPress={() => save.send()} />}
    >
      <T v="small" muted>
        مدیر مدرپ‌های این لاین‌ها را می‌بیند و محصولات، پیام‌ها، دوره‌ها و قواعد آنها را تنظیم می‌کند. یک لاین
        می‌تواند چند مدیر داشته باشد.
      </T>
      <Stale on={save.isPending}>
        <LinePicks lines={lines} picked={picked} onChange={setPicked} />
      </Stale>
      <FailureBanner text={save.failure} />
    </Sheet>
  );
}
