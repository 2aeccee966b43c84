import { isKeptSame } from '@/core/newest';
import { allFigures } from '@/core/reads';
import type { Evaluation, EvaluationBody } from '../Evaluation';

/** What stands in the form. */
export interface EvalAnswers extends EvalTexts {
  /** 1 to 5 by criterion; 0 counts as none. */
  scores: Record<string, number>;
  notes: Record<string, string>;
}

export interface EvalTexts {
  goal: string;
  strengths: string;
  coaching: string;
  /** What the companion and the rep agreed on. */
  agreed: string;
  /** The day by which that is due, or empty. */
  due: string;
}

/** What the form starts from: a draft is continued, a final evaluation isn't. */
export function fromEval(evaluation: Evaluation | null | undefined): EvalAnswers {
  const draft = evaluation?.status === 'draft' ? evaluation : undefined;
  return {
    scores: allFigures(draft?.scores ?? {}),
    notes: draft?.notes ?? {},
    goal: draft?.goal ?? '',
    strengths: draft?.strengths ?? '',
    coaching: draft?.coaching ?? '',
    agreed: draft?.agreed_action ?? '',
    due: draft?.followup_due ?? '',
  };
}

export function evaluationBody(a: EvalAnswers, final: boolean): EvaluationBody {
  const agreed = a.agreed.trim();
  const notes = Object.entries(a.notes).map(([key, note]) => [key, note.trim()] as const);
  return {
    scores: Object.fromEntries(Object.entries(a.scores).filter(([, score]) => score)),
    notes: Object.fromEntries(notes.filter(([, note]) => note)),
    goal: a.goal.trim(),
    strengths: a.strengths.trim(),
    coaching: a.coaching.trim(),
    agreed_action: agreed,
    followup_due: (agreed && a.due) || null,
    final,
  };
}

/** The server would store the same of both. */
export function isSameAnswers(one: EvalAnswers, two: EvalAnswers): boolean {
  const [first, second] = [one, two].map((answers) => {
    const { scores, notes, ...texts } = evaluationBody(answers, true);
    return [Object.entries(scores).sort(), Object.entries(notes).sort(), texts];
  });
  return isKeptSame(first, second);
}
