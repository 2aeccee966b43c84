import { useState } from 'react';
import { Ranks } from '@/core/badges';
import { Field } from '@/core/controls';
import { fa } from '@/core/format';
import { ListRow, Screen } from '@/core/layout';
import { Badge } from '@/core/status';

const GRADES = ['KOL', 'A+', 'A', 'B', ''];

const doctors = Array.from({ length: 2000 }, (_, index) => ({
  id: String(index),
  name: `دکتر ${index % 7 === 0 ? 'سید محمدحسین علوی‌نژاد طباطبایی اصفهانی' : 'مریم رضایی'} ${fa(index + 1)}`,
  place: 'متخصص داخلی | اصفهان، خیابان شیخ صدوق شمالی، ساختمان پزشکان مهر',
  rank: GRADES[index % GRADES.length],
}));

export default function LongList() {
  const [typed, setTyped] = useState('');
  const [refreshing, setRefreshing] = useState(false);
  const rows = doctors.filter(({ name }) => name.includes(typed));
  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => setRefreshing(false), 1500);
  };
  return (
    <Screen
      inTab
      refreshing={refreshing}
      onRefresh={refresh}
      list={{
        rows,
        rowKey: (doctor) => doctor.id,
        card: true,
        row: (doctor, index) => (
          <ListRow
            title={doctor.name}
            meta={doctor.place}
            end={<Ranks d={doctor} />}
            onPress={() => {}}
            last={index === rows.length - 1}
          />
        ),
      }}
    >
      <Field placeholder="نام" value={typed} onChangeText={setTyped} />
      <Badge label={fa(rows.length)} />
    </Screen>
  );
}
