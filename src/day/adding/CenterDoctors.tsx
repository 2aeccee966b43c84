import { View } from 'react-native';
import { TickRow, useSteps } from '@/core/data';
import { Fold } from '@/core/folding';
import { fa, jdate } from '@/core/format';
import { type ApiRead, rows, useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { CenterData, CenterDoctor } from './CenterData';

/** The doctors of a centre, as they stand in a day of a rep's plan. */
export const useCenterDoctors = (
  center: string | undefined,
  day: string,
  rep: string | null,
): ApiRead<CenterData> => useApi<CenterData>(center ? '/plans/center' : null, { center, d: day, rep });

interface CenterDoctorsProps {
  q: ApiRead<CenterData>;
  /** References, such as "doctor:17". */
  picked: readonly string[];
  onToggle: (ref: string) => void;
}

/** Several doctors of a centre can be added at once. */
export function CenterDoctors({ q, picked, onToggle }: CenterDoctorsProps) {
  return (
    <QueryView q={q}>
      {(data) => <Doctors doctors={rows(data.rows)} picked={picked} onToggle={onToggle} />}
    </QueryView>
  );
}

interface DoctorsProps extends Omit<CenterDoctorsProps, 'q'> {
  doctors: readonly CenterDoctor[];
}

function Doctors({ doctors, picked, onToggle }: DoctorsProps) {
  const own = doctors.filter(({ on_list }) => on_list);
  const others = doctors.filter(({ on_list }) => !on_list);
  if (doctors.length === 0)
    return (
      <T v="small" muted>
        برای این مرکز پزشکی ثبت نشده است؛ «ثبت در برنامه» خود مرکز را اضافه می‌کند.
      </T>
    );
  return (
    <View style={{ gap: space.s2 }}>
      <T v="label">
        {own.length > 0 ? `پزشکان این مرکز | ${fa(own.length)} نفر در فهرست شما` : 'پزشکان این مرکز'}
      </T>
      {own.length > 0 ? (
        <DoctorRows doctors={own} picked={picked} onToggle={onToggle} />
      ) : (
        <T v="small" muted>
          هیچ‌یک از پزشکان این مرکز در فهرست شما نیست.
        </T>
      )}
      {others.length > 0 && (
        <Fold title={`سایر پزشکان این مرکز (${fa(others.length)})`} open={own.length === 0}>
          <DoctorRows doctors={others} picked={picked} onToggle={onToggle} />
        </Fold>
      )}
      <T v="small" muted>
        پزشکان انتخاب‌شده بدون ساعت به برنامه این روز اضافه می‌شوند؛ بدون انتخاب، «ثبت در برنامه» خود مرکز را
        اضافه می‌کند.
      </T>
    </View>
  );
}

/** A hospital has hundreds: the first can be ticked while the others are on their way. */
function DoctorRows({ doctors, picked, onToggle }: DoctorsProps) {
  const drawn = useSteps(doctors.length);
  return (
    <View>
      {doctors.slice(0, drawn).map((doctor) => (
        <TickRow
          key={doctor.ref}
          id={doctor.ref}
          title={doctor.title}
          sub={doctor.specialty_fa}
          meta={factsOf(doctor)}
          on={picked.includes(doctor.ref)}
          fixed={!!doctor.planned}
          onToggle={onToggle}
        />
      ))}
    </View>
  );
}

function factsOf({ badge, rank, target, planned, last_visit, on_list }: CenterDoctor): string {
  const grade = badge || rank;
  const visited = last_visit ? `آخرین ویزیت شما ${jdate(last_visit)}` : 'بدون ویزیت از شما';
  return [
    grade && `گرید ${grade}`,
    target && 'هدف',
    planned ? 'در برنامه این روز' : visited,
    !on_list && 'خارج از فهرست',
  ]
    .filter(Boolean)
    .join(' · ');
}
