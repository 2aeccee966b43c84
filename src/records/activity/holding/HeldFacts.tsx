import { num, when } from '@/core/format';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { type ToneName, useTheme } from '@/core/theme';
import { DecideBar, type Look } from '@/records/decisions';
import { Facts } from '@/records/facts';
import { isPlaced } from '../isPlaced';
import type { EventRecord, Holding } from '../types';

const TONES: Record<string, ToneName> = {
  '': 'green',
  auto: 'blue',
  pending: 'amber',
  approved: 'green',
  rejected: 'red',
};

function positionText({ distance, accuracy }: Holding): string {
  if (distance != null) return `${num(distance)} متر تا محل تعیین‌شده`;
  return accuracy == null ? 'ثبت نشد' : 'ثبت شد؛ محلی برای سنجش نبود';
}

interface HeldFactsProps {
  event: EventRecord;
  held: Holding;
  /** For before a decision about it. */
  look: Look;
}

/** When, where and how an event was held, and what its manager says of that. */
export function HeldFacts({ event, held, look }: HeldFactsProps) {
  const { c } = useTheme();
  const { at, distance, accuracy, reason, review, review_fa, decided_by, note } = held;
  const takesLocation = event.takes_location !== false;
  const hasPosition = distance != null || accuracy != null || takesLocation;
  const off = (held.off ?? []).join('، ');
  return (
    <>
      <Facts
        rows={[
          [takesLocation || distance != null ? 'ثبت در محل' : 'ثبت برگزاری', when(at)],
          ['موقعیت', isPlaced(event) && hasPosition && positionText(held)],
          [
            'خارج از تعیین‌شده',
            off && (
              <T v="small" color={c.amber}>
                {off}
              </T>
            ),
          ],
          ['علت', reason],
          [
            'وضعیت',
            <Badge
              key="review"
              label={(review_fa ?? '') + (decided_by ? ` (${decided_by})` : '')}
              tone={TONES[review ?? ''] ?? 'neutral'}
            />,
          ],
          ['توضیح مدیر', note],
        ]}
      />
      <DecideBar
        key={event.id}
        kind="held"
        id={event.id}
        isOver={!event.can_decide_held}
        look={look}
        why={off}
      />
    </>
  );
}
