import { View } from 'react-native';
import { Select, Toggle } from '@/core/controls';
import { space } from '@/core/theme';
import { useUser } from '@/services/session';
import { plannedDouble, type VisitCompanion } from '@/visits/state';
import type { CheckinPart } from './checkinPart';

const ROLES: Partial<Record<string, string>> = { rep: 'مدرپ', manager: 'مدیر', admin: 'ادمین' };

const CONFIRMS = 'همراه، این ویزیت را تأیید می‌کند؛ اگر فرم ارزیابی داشته باشد، با ثبت همان فرم.';

function hintOf(isDouble: boolean, isPlanned: boolean): string {
  if (isDouble) return isPlanned ? `در برنامه شما این ویزیت دابل است. ${CONFIRMS}` : CONFIRMS;
  return isPlanned
    ? 'در برنامه شما این ویزیت دابل است؛ خاموش که باشد، ویزیت عادی ثبت می‌شود.'
    : 'ویزیت همراه مدیر یا همکار';
}

/** The rep's own manager, where the server expects that one first. */
const usualCompanion = ([first]: readonly VisitCompanion[], manager: string | number | null | undefined) =>
  first && String(first.id) === String(manager) ? first.id : null;

/** Whether somebody goes along, and who. */
export function DoublePicker({ f }: { f: CheckinPart }) {
  const { manager_id } = useUser();
  const { s, data, dispatch } = f;
  const companions = data?.companions ?? [];
  if (s.vtype !== 'in_person' || s.absent || !companions.length) return null;
  return (
    <View style={{ gap: space.s2 }}>
      <Toggle
        label="دابل ویزیت"
        hint={hintOf(s.double, plannedDouble(s) !== undefined)}
        value={s.double}
        onChange={(double) =>
          dispatch({
            type: 'set',
            patch: double
              ? { double, doubleWith: s.doubleWith ?? usualCompanion(companions, manager_id) }
              : { double },
          })
        }
      />
      {s.double && (
        <Select
          label="همراه"
          placeholder="انتخاب همراه"
          warn={s.doubleWith === null}
          value={s.doubleWith}
          options={companions.map(({ id, name, role, area }) => ({
            value: id,
            label: name,
            sub: [ROLES[role] ?? role, area].filter(Boolean).join(' | '),
          }))}
          onChange={(doubleWith: number) => dispatch({ type: 'set', patch: { doubleWith } })}
        />
      )}
    </View>
  );
}
