import { Bullets } from '@/core/data';
import { T } from '@/core/text';
import type { NbaSuggestion } from './types';

/** What to say at the next visit, and what to think of. */
export function Advice({
  of: { talking_points: points, handle_objection: answer, open_followup: reminder },
}: {
  of: NbaSuggestion;
}) {
  return (
    <>
      {points?.length ? <Bullets items={points} /> : null}
      {answer ? <Told what="پاسخ به اعتراض محتمل: " text={answer} /> : null}
      {reminder ? <Told what="یادآوری: " text={reminder} /> : null}
    </>
  );
}

const Told = ({ what, text }: { what: string; text: string }) => (
  <T v="small">
    <T v="small" bold>
      {what}
    </T>
    {text}
  </T>
);
