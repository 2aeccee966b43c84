import { useState } from 'react';
import { api, path } from '@/core/client';
import { Button, Select } from '@/core/controls';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { fa } from '@/core/format';
import { asSeen } from '@/core/newest';
import { useConfirm } from '@/core/prompts';
import { rows, useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { LINES_CHANGED, type ProductLine } from '../ProductLine';
import type { LinesData } from './LinesData';
import { mergeText } from './mergeText';

interface MergeSheetProps {
  open: boolean;
  onClose: () => void;
  /** Goes into another one. */
  line: ProductLine;
  lines: readonly ProductLine[];
}

interface Merge {
  source: ProductLine;
  target: ProductLine;
}

/** What the admin agreed to, with the lines as they are. */
function toldOf(lines: readonly ProductLine[], id: number, into: number): string | undefined {
  const [source, target] = [id, into].map((wanted) => rows(lines).find((one) => one.id === wanted));
  return source && target && mergeText(source, target.name);
}

/** Makes one line of two whose names mean the same. */
export function MergeSheet({ open, onClose, line, lines }: MergeSheetProps) {
  const toast = useToast();
  const confirm = useConfirm();
  const { count } = useOpening(open);
  const post = useSafeRetry(
    async ({ source, target }: Merge) => {
      await asSeen<Pick<LinesData, 'lines'>>({
        path: '/admin/lines',
        seen: { lines: [source, target] },
        part: ({ lines: all }) => toldOf(all, source.id, target.id),
      });
      return api.post<DoneReply>(path('admin', 'lines', source.id, 'merge'), { into: target.id });
    },
    {
      where: 'فهرست لاین‌ها',
      path: '/admin/lines',
      // merged, it is no longer there
      count: (answer: LinesData, { source }) =>
        rows(answer.lines).some((one) => one.id === source.id) ? 0 : 1,
    },
  );
  const merge = useAction(post, {
    invalidate: LINES_CHANGED,
    refreshWhenUnsure: true,
    onSuccess: (reply) => reply && toast(reply.message),
  });

  const ask = async (target: ProductLine) => {
    onClose();
    if (await confirm('ادغام لاین', mergeText(line, target.name), 'ادغام'))
      merge.mutate({ source: line, target }, { onError: (error) => toast(errorText(error), 'red') });
  };

  return (
    count > 0 && (
      <TargetSheet
        key={count}
        open={open}
        onClose={onClose}
        line={line}
        targets={lines.filter(({ id }) => id !== line.id)}
        busy={merge.isPending}
        onMerge={ask}
      />
    )
  );
}

interface TargetSheetProps extends Pick<MergeSheetProps, 'open' | 'onClose' | 'line'> {
  targets: readonly ProductLine[];
  busy: boolean;
  onMerge: (target: ProductLine) => Promise<void>;
}

function TargetSheet({ open, onClose, line, targets, busy, onMerge }: TargetSheetProps) {
  const [chosen, setChosen] = useState<number | null>(null);
  const target = targets.find(({ id }) => id === chosen);
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="ادغام لاین"
      footer={
        <Button
          kind="danger"
          icon="call-merge"
          title="ادغام"
          busy={busy}
          disabled={!target}
          onPress={() => target && onMerge(target)}
        />
      }
    >
      <T v="small" muted>
        {`لاین «${line.name}» در لاینی که انتخاب می‌کنید یکی می‌شود.`}
      </T>
      <Select
        label="ادغام در"
        value={chosen}
        options={targets.map(({ id, name, reps, unit }) => ({
          value: id,
          label: name,
          sub: [`${fa(reps ?? 0)} مدرپ`, unit].filter(Boolean).join(' · '),
        }))}
        onChange={(id: number) => setChosen(id)}
      />
    </Sheet>
  );
}
