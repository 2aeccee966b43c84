// Single files, because the development server reads these rules too and has no phone around it.
import { familyOfType } from '../definitions/families';
import { STEP_DEFAULTS, type StepSettings, stepSettings } from '../definitions/steps';
import type { RecordType } from '../definitions/types';

/** A type without a plan still has a day. */
export const planOf = ({ spec }: RecordType): StepSettings['plan'] =>
  stepSettings(spec, 'plan') ?? STEP_DEFAULTS.plan;

export const headOf = ({ spec }: Pick<RecordType, 'spec'>): StepSettings['head'] | undefined =>
  stepSettings(spec, 'head');

/** Only what belongs to the calendar goes out with a note. */
export const takesNote = (type: RecordType): boolean =>
  familyOfType(type) === 'calendar' && !!headOf(type)?.note;

/** Only events that are held have people who come. */
export const attendanceOf = (type: RecordType): StepSettings['attendance'] | undefined =>
  familyOfType(type) === 'activity' ? stepSettings(type.spec, 'attendance') : undefined;
