import { useState } from 'react';
import { JalaliDateField, JalaliField } from '@/core/dates';
import { isoDay } from '@/core/format';
import { Card } from '@/core/layout';
import { T } from '@/core/text';

export default function Dates() {
  const [day, setDay] = useState(isoDay());
  const [deadline, setDeadline] = useState('');
  const [from, setFrom] = useState(isoDay());
  const [invalid, setInvalid] = useState(false);
  const note = `${invalid ? 'متن تاریخ نیست؛ روز فرم: ' : 'روز فرم: '}\u2066${from}\u2069`;
  return (
    <Card>
      <JalaliDateField value={day} onChange={setDay} />
      <JalaliDateField label="مهلت جدید تا" value={deadline} onChange={setDeadline} quick={[7, 14, 30]} />
      <JalaliField label="از" value={from} onChange={setFrom} onInvalid={setInvalid} />
      <T v="small" muted>
        {note}
      </T>
    </Card>
  );
}
