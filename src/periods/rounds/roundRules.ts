import { type LevelName, level } from '@/core/data';
import type { GradingRound, RoundBody, RoundRep } from './GradingRound';

type Share = Pick<RoundRep, 'graded' | 'targets'>;

export const shareOf = ({ graded, targets }: Share): number => (targets ? graded / targets : 0);

export const shareTone = (share: number): LevelName => level(share, 0.9, 0.5);

/** Who is furthest behind comes first. */
export const slowestFirst = (reps: readonly RoundRep[]): RoundRep[] =>
  [...reps].sort((one, two) => shareOf(one) - shareOf(two));

/** A round in which nobody can have graded for long isn't closed but deleted. */
export const isDeleted = ({ state, start }: Pick<GradingRound, 'state' | 'start'>, today: string) =>
  state === 'planned' || start >= today;

/** Why somebody who otherwise may doesn't close or delete this round. */
export function whyNot({ can_close, by_admin, line }: GradingRound, verb: string): string | null {
  if (can_close !== false) return null;
  if (by_admin) return `این دوره را واحد برنامه‌ریزی باز کرده است؛ ${verb} آن با واحد برنامه‌ریزی است.`;
  return line
    ? `این دوره برای لاین ${line} است که به شما سپرده نشده؛ ${verb} آن با مدیر همان لاین یا واحد برنامه‌ریزی است.`
    : `این دوره برای همه لاین‌هاست؛ ${verb} آن با واحد برنامه‌ریزی است.`;
}

export const isBackwards = ({ start, end }: Pick<RoundBody, 'start' | 'end'>) =>
  !!start && !!end && end < start;

export const isComplete = (form: RoundBody, everyLine: boolean) =>
  !!form.title.trim() && !!form.start && !!form.end && !isBackwards(form) && (everyLine || !!form.line);
