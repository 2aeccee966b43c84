import { View } from 'react-native';
import { fa, num } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { WorkloadEstimate } from './GradeRules';

interface LoadCardProps {
  load: WorkloadEstimate;
  /** It is being worked out anew. */
  counting: boolean;
}

/** What the rules ask of the reps, against what they can do. */
export function LoadCard({ load, counting }: LoadCardProps) {
  const { c } = useTheme();
  return (
    <Card tone={load.over_n > 0 ? 'warn' : undefined}>
      <CardHeader
        title="بار کاری سه ماه آینده با این قواعد"
        end={
          counting && (
            <T v="small" muted>
              در حال محاسبه…
            </T>
          )
        }
      />
      <T>
        {`${num(load.need)} ویزیت لازم برای پزشکان هدف ${fa(load.reps)} مدرپ، در برابر ظرفیت ${num(load.room)} ویزیت (${fa(load.days)} روز کاری).`}
      </T>
      <T v="small" muted>
        ظرفیت هر مدرپ از ظرفیت ماهانه ویزیت او است و داروخانه‌ها و پزشکان تازه هم از همین وقت می‌آیند.
      </T>
      {load.over_n > 0 ? (
        <View>
          <T color={c.red}>{`${fa(load.over_n)} مدرپ بیش از ظرفیت:`}</T>
          {(load.over ?? []).map(({ rep, need, doctors, room }) => (
            <T key={rep.id} v="small" color={c.red}>
              {`${rep.name}: ${num(need)} ویزیت برای ${fa(doctors)} پزشک، ظرفیت ${num(room)}`}
            </T>
          ))}
        </View>
      ) : (
        <T color={c.green}>همه مدرپ‌ها در ظرفیت خود هستند.</T>
      )}
    </Card>
  );
}
