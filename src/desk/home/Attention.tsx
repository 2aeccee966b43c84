import { View } from 'react-native';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { Empty } from '@/core/status';
import { Flags, flagScore, RepTitle, type TeamKpiRow } from '@/desk/team';

const SHOWN = 5;

/** The reps whose figures are worst. */
export function Attention({ flagged }: { flagged: readonly TeamKpiRow[] }) {
  const worst = [...flagged].sort((one, two) => flagScore(two) - flagScore(one)).slice(0, SHOWN);
  return (
    <Card>
      <CardHeader title="نیازمند توجه" n={flagged.length} href="/admin/insights" more="تحلیل" />
      {worst.length === 0 && <Empty icon="check-circle-outline" text="همه مدرپ‌ها در محدوده هدف هستند." />}
      <View>
        {worst.map(({ rep, flags }, at) => (
          <ListRow
            key={rep.id}
            last={at === worst.length - 1}
            href={`/admin/rep/${rep.id}`}
            title={<RepTitle of={rep} />}
            meta={<Flags flags={flags} />}
          />
        ))}
      </View>
    </Card>
  );
}
