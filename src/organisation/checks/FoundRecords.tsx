import { useSteps } from '@/core/data';
import { fa, jdate } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { rows } from '@/core/reads';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import type { CheckedDoctor, CheckedRep, DataCheckData } from './DataCheckData';

const pageOf = ({ id }: CheckedDoctor) =>
  ({ pathname: '/customer/[ctype]/[cid]', params: { ctype: 'doctor', cid: id } }) as const;

const placeOf = ({ city, region }: CheckedDoctor) => city || region || '—';

const NOTHING = (
  <Card>
    <Empty text="موردی نیست." />
  </Card>
);

/** The records that a check finds. */
export function FoundRecords({ data }: { data: DataCheckData }) {
  switch (data.key) {
    case 'no_rep':
    case 'no_location':
      return <Doctors doctors={rows(data.rows)} withRep={data.key === 'no_location'} />;
    case 'duplicates': {
      const groups = rows(data.groups).filter((group) => rows(group).length > 0);
      return groups.length > 0 ? <Groups groups={groups} /> : NOTHING;
    }
    case 'rep_setup':
      return <Reps reps={rows(data.reps)} />;
    default:
      return null;
  }
}

function Doctors({ doctors, withRep }: { doctors: readonly CheckedDoctor[]; withRep: boolean }) {
  const drawn = useSteps(doctors.length);
  if (doctors.length === 0) return NOTHING;
  return (
    <Card>
      {doctors.slice(0, drawn).map((doctor, at) => (
        <ListRow
          key={doctor.id}
          title={doctor.name || '—'}
          meta={[doctor.specialty || '—', placeOf(doctor), withRep && (doctor.rep || 'بدون مدرپ')]
            .filter(Boolean)
            .join(' · ')}
          end={
            <T v="xs" muted>
              {doctor.last_visit ? jdate(doctor.last_visit) : 'بی‌ویزیت'}
            </T>
          }
          href={pageOf(doctor)}
          last={at === doctors.length - 1}
        />
      ))}
    </Card>
  );
}

const described = (doctor: CheckedDoctor) =>
  [
    doctor.specialty || '—',
    placeOf(doctor),
    `نظام ${doctor.mc_no ? fa(doctor.mc_no) : 'ندارد'} | ${doctor.rep || 'بدون مدرپ'}`,
  ].join(' · ');

function Groups({ groups }: { groups: readonly CheckedDoctor[][] }) {
  const drawn = useSteps(groups.length, 10);
  return groups.slice(0, drawn).map((group) => (
    <Card key={group.map(({ id }) => id).join()}>
      <CardHeader
        title={group[0]?.why ?? ''}
        end={<Badge tone="amber" label={`${fa(group.length)} رکورد`} />}
      />
      {group.map((doctor, at) => (
        <ListRow
          key={doctor.id}
          title={doctor.name || '—'}
          meta={described(doctor)}
          href={pageOf(doctor)}
          last={at === group.length - 1}
        />
      ))}
    </Card>
  ));
}

function Reps({ reps }: { reps: readonly CheckedRep[] }) {
  const drawn = useSteps(reps.length);
  if (reps.length === 0) return NOTHING;
  return (
    <Card>
      {reps.slice(0, drawn).map(({ id, name, problem, company }, at) => (
        <ListRow
          key={id}
          title={name}
          meta={[problem, company].filter(Boolean).join(' · ')}
          href={{ pathname: '/admin/rep/[rid]', params: { rid: id } }}
          last={at === reps.length - 1}
        />
      ))}
    </Card>
  );
}
