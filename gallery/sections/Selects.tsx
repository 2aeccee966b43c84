import { useState } from 'react';
import { Card, CardHeader } from '@/core/layout';
import { RepSwitcher, TimeSelect } from '@/services/selects';

const reps = [
  { id: '1', name: 'سارا احمدی', area: 'تهران شمال' },
  { id: '2', name: 'سید محمدحسین علوی‌نژاد طباطبایی اصفهانی', area: 'اصفهان و چهارمحال و بختیاری' },
  { id: '3', name: 'نگار رستمی' },
];

export default function Selects() {
  const [rep, setRep] = useState('2');
  const [time, setTime] = useState('');
  const [odd, setOdd] = useState('08:15');
  return (
    <>
      <Card>
        <CardHeader title="RepSwitcher" />
        <RepSwitcher reps={reps} value={rep} onChange={setRep} />
      </Card>
      <Card>
        <CardHeader title="TimeSelect" />
        <TimeSelect value={time} onChange={setTime} />
        <TimeSelect label="ساعت پایان" value={odd} onChange={setOdd} />
      </Card>
    </>
  );
}
