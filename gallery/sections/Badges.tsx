import { Ranks, type ReviewedVisit, SourceBadge, StatusBadge, ValidBadge } from '@/core/badges';
import { Card, CardHeader, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import type { ToneName } from '@/core/theme';

const TONES: ToneName[] = ['neutral', 'blue', 'green', 'amber', 'red', 'teal', 'violet'];

const inPerson: ReviewedVisit = { valid: true, lat: 32.6, source: 'app', vtype: 'in_person' };

const VISITS: ReviewedVisit[] = [
  inPerson,
  { ...inPerson, valid: false },
  { ...inPerson, review: 'auto' },
  { ...inPerson, review: 'approved', lat: null },
  { ...inPerson, review: 'pending', late: true, lat: null },
  { ...inPerson, review: 'pending', off_time: '22:10' },
  { ...inPerson, review: 'rejected', absent: true },
];

export default function BadgesSection() {
  return (
    <>
      <Card>
        <CardHeader title="رنگ برچسب‌ها" n={TONES.length} />
        <Row wrap>
          {TONES.map((tone) => (
            <Badge key={tone} label={tone} tone={tone} ltr />
          ))}
        </Row>
        <Badge
          tone="violet"
          label="برچسبی بسیار بلند که از پهنای کارت بیشتر است و به جای بیرون زدن از آن به خط بعد می‌رود"
        />
      </Card>
      <Card>
        <CardHeader title="گرید پزشک" />
        <Row wrap>
          {['KOL', 'A+', 'A', 'B', ''].map((rank) => (
            <Ranks key={rank} d={{ rank }} />
          ))}
        </Row>
      </Card>
      <Card>
        <CardHeader title="اعتبار ویزیت" />
        {VISITS.map((visit) => (
          <ValidBadge key={JSON.stringify(visit)} v={visit} />
        ))}
      </Card>
      <Card>
        <CardHeader title="وضعیت و منبع" />
        <Row wrap>
          {['pending', 'open', 'approved', 'done', 'rejected', 'reported', 'archived'].map((s) => (
            <StatusBadge key={s} s={s} />
          ))}
        </Row>
        <Row wrap>
          {['bale', 'panel', 'app', 'kivos', 'dormilan', null].map((s) => (
            <SourceBadge key={s} s={s} />
          ))}
        </Row>
      </Card>
    </>
  );
}
