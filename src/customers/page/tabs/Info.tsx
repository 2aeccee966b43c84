import { Card, CardHeader, ListRow, TwoColumns } from '@/core/layout';
import { T } from '@/core/text';
import type { Customer } from '@/customers/Customer';
import { Phone } from '../Phone';
import { DoctorChips } from './DoctorChips';
import { Grades } from './Grades';
import { Particulars } from './Particulars';

/** Who and where the customer is, and who belongs to it. */
export function Info({ d }: { d: Customer }) {
  const { c, linked_doctors: doctors, staff } = d;
  const grades = (c.ctype === 'doctor' && d.grades) || {};
  return (
    <TwoColumns
      main={<Particulars d={d} />}
      side={
        (Object.keys(grades).length > 0 || doctors.length > 0 || staff.length > 0) && (
          <>
            <Grades grades={grades} />
            {doctors.length > 0 && (
              <Card>
                <CardHeader
                  title={`پزشکان ${c.ctype === 'center' ? 'این مرکز' : 'مرتبط با این داروخانه'}`}
                  n={doctors.length}
                />
                <DoctorChips rows={doctors} />
              </Card>
            )}
            {staff.length > 0 && (
              <Card>
                <CardHeader
                  title="افراد مرتبط"
                  end={
                    <T v="small" muted>
                      (از سامانه کیوس)
                    </T>
                  }
                />
                {staff.map(({ id, name, job_title, groups, mobile, phone }, at) => (
                  <ListRow
                    key={id}
                    last={at === staff.length - 1}
                    title={name}
                    meta={job_title || groups}
                    end={(mobile || phone) && <Phone n={mobile || phone} />}
                  />
                ))}
              </Card>
            )}
          </>
        )
      }
    />
  );
}
