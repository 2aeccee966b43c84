/** When a field is asked: with the plan, with the report, or in the plan already if it is known by then. */
export type Stage = 'plan' | 'report' | 'both';

/**
 * When a form is filled: as a plan, as a question for approval, as a report; on the spot when an event is held;
 * or later, as a correction.
 */
export type Moment = 'planned' | 'asked' | 'reported' | 'held' | 'edit';

/** "skip": not asked yet. "kept": what was given with the plan stands. */
export type StageMode = 'optional' | 'required' | 'skip' | 'kept';

export const STAGE_MODES: Record<Stage, Record<Moment, StageMode>> = {
  plan: { planned: 'optional', asked: 'required', reported: 'required', held: 'kept', edit: 'kept' },
  report: { planned: 'skip', asked: 'skip', reported: 'required', held: 'required', edit: 'required' },
  both: { planned: 'optional', asked: 'required', reported: 'required', held: 'required', edit: 'required' },
};

interface Staged {
  key: string;
  stage?: Stage | null;
  fixed?: boolean | null;
}

export function fieldStage({ key, stage, fixed }: Staged): Stage {
  if (stage && Object.hasOwn(STAGE_MODES, stage)) return stage;
  if (!fixed) return 'both';
  return key === 'result' ? 'report' : 'plan';
}

export const stageMode = (field: Staged, moment: Moment): StageMode => STAGE_MODES[fieldStage(field)][moment];
