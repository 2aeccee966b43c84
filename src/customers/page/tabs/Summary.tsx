import { fa } from '@/core/format';
import { Card, CardHeader, TwoColumns } from '@/core/layout';
import { Empty } from '@/core/status';
import { FollowupRow } from '@/customers/followups';
import { Places } from '@/customers/places';
import { NbaCard } from '@/customers/suggestion';
import { DoctorChips } from './DoctorChips';
import { MiRow } from './MiRow';
import { MoreLink } from './MoreLink';
import type { TabProps } from './TabProps';
import { VisitRow } from './VisitRow';

/** So many of a longer list. */
const FEW = 3;

/** What a rep looks at before the visit. */
export function Summary({ d, isRep, go, place }: TabProps) {
  const { c, visits, fus, mi, linked_doctors: doctors } = d;
  const open = fus.filter(({ done }) => !done);
  return (
    <TwoColumns
      main={
        <>
          {c.ctype === 'doctor' && <NbaCard cid={c.id} isRep={isRep} />}
          <Card>
            <CardHeader
              title="آخرین ویزیت‌ها"
              end={
                visits.length > FEW && (
                  <MoreLink label={`همه (${fa(visits.length)})`} onPress={() => go('history')} />
                )
              }
            />
            {visits.length === 0 && <Empty text="ویزیتی ثبت نشده است." />}
            {visits.slice(0, FEW).map((visit, at, all) => (
              <VisitRow key={visit.id} v={visit} last={at === all.length - 1} />
            ))}
          </Card>
          <Places d={d} isRep={isRep} place={place} />
        </>
      }
      side={
        (open.length > 0 || mi.length > 0 || doctors.length > 0) && (
          <>
            {open.length > 0 && (
              <Card>
                <CardHeader title="پیگیری‌های باز" n={open.length} />
                {open.slice(0, 5).map((task, at, all) => (
                  <FollowupRow key={task.id} f={task} showCustomer={false} last={at === all.length - 1} />
                ))}
              </Card>
            )}
            {mi.length > 0 && (
              <Card>
                <CardHeader
                  title="آخرین MI"
                  end={mi.length > FEW && <MoreLink label="همه" onPress={() => go('history', 'mi')} />}
                />
                {mi.slice(0, FEW).map((piece, at, all) => (
                  <MiRow key={piece.id} m={piece} last={at === all.length - 1} />
                ))}
              </Card>
            )}
            {doctors.length > 0 && (
              <Card>
                <CardHeader
                  title={`پزشکان ${c.ctype === 'center' ? 'این مرکز' : 'مرتبط'}`}
                  end={<MoreLink label={`همه (${fa(doctors.length)})`} onPress={() => go('info')} />}
                />
                <DoctorChips rows={doctors} max={6} />
              </Card>
            )}
          </>
        )
      }
    />
  );
}
