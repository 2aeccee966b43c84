import { activityKind, familyOfType, type RecordType } from '@/records/definitions';
import { isAfter, type SetUse, setHint } from '../event-set';
import { effectivePlan } from '../moments';
import { planOf } from '../steps';
import type { RecordFormState } from '../types';

/** What the plan card says about the time that it asks for. */
export interface PlanWords {
  time: string;
  end: string;
  hint?: string;
}

type Form = Pick<RecordFormState, 'day' | 'time' | 'end' | 'plan' | 'place'>;

function purposeOf(type: RecordType, form: Form, today: string, now: string): SetUse {
  if (activityKind(type) === 'nf') return effectivePlan(type, form, today) ? 'plan' : 'report';
  return isAfter(form.day, form, today, now) ? 'after' : 'ahead';
}

export function planWords(type: RecordType, form: Form, today: string, now: string): PlanWords {
  const { time } = planOf(type);
  const mark = time === 'required' ? ' *' : ' (اختیاری)';
  if (familyOfType(type) === 'activity')
    return {
      time: `ساعت شروع${mark}`,
      end: 'ساعت پایان (اختیاری)',
      hint: setHint(purposeOf(type, form, today, now), {
        time: form.time,
        where: form.place ? 'customer' : 'none',
      }),
    };
  if (type.base === 'leave')
    return {
      time: `از ساعت${mark}`,
      end: 'تا ساعت (اختیاری)',
      hint:
        time !== 'none' && !form.time
          ? 'برای مرخصی ساعتی، ساعت‌ها را بگذارید؛ بدون ساعت، برای همه روز ثبت می‌شود.'
          : undefined,
    };
  return {
    time: `ساعت قرار${mark}`,
    end: 'ساعت پایان (اختیاری)',
    hint: form.time
      ? 'ساعت قرار در برنامه با قفل نشان داده می‌شود و نیم ساعت پیش از آن یادآوری می‌آید.'
      : undefined,
  };
}
