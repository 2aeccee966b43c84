import { Image } from 'react-native';
import { ValidBadge } from '@/core/badges';
import { Button } from '@/core/controls';
import { Card, CardHeader, Columns, ListRow, logo, Row, TwoColumns } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';

const LONG =
  'دکتر سید محمدحسین علوی‌نژاد طباطبایی اصفهانی، فوق تخصص گوارش و کبد بزرگسالان، بیمارستان الزهرا (س)';

export default function LayoutSection() {
  const { c } = useTheme();
  return (
    <>
      <Card>
        <CardHeader title="صفحه‌ها" />
        <ListRow title="عنوان بلند در سربرگ" href="./page" />
        <ListRow title="فهرست بلند با کشیدن برای تازه شدن" href="./tabs" />
        <ListRow title="نوار پایین" href="./tabs/form" />
        <ListRow title="نوار پایین با ورودی متن" href="./tabs/chat" />
        <ListRow title={128} meta={1405} last />
      </Card>
      <Columns>
        <Card>
          <CardHeader title="کارت" n={0} href="./tabs" />
          <ListRow title="بدون کار" meta="زیر آن" />
          <ListRow title={LONG} meta={LONG} onPress={() => {}} />
          <ListRow
            title="با آغاز و پایان"
            meta={LONG}
            start={<Icon name="hospital-building" color={c.blue} size={22} />}
            end={<Badge label="هدف" tone="blue" />}
            onPress={() => {}}
          />
          <ListRow
            title={LONG}
            meta="۱۴۰۴/۰۷/۰۵"
            marks={<ValidBadge v={{ review: 'pending', off_time: '۱۲:۰۰', lat: 35.7 }} />}
            onPress={() => {}}
            last
          />
        </Card>
        {null}
        <Card tone="ai">
          <CardHeader
            title="پیشنهاد دستیار با عنوانی که در یک خط جا نمی‌شود"
            n={12}
            href="./tabs"
            more="همه پیشنهاد‌ها"
          />
          <T>پیش از ویزیت، سابقه سه ماه گذشته را ببینید.</T>
        </Card>
        <Card tone="warn">
          <CardHeader title="هشدار" end={<Badge label="فوری" tone="red" />} />
          <Row wrap>
            <Button title="بررسی" small onPress={() => {}} />
            <Button title="بعداً" small kind="ghost" onPress={() => {}} />
          </Row>
        </Card>
      </Columns>
      <TwoColumns
        main={
          <Card>
            <T>ستون اصلی</T>
          </Card>
        }
        side={
          <Card>
            <Image source={logo} style={{ width: 72, height: 72, borderRadius: 19 }} />
          </Card>
        }
      />
    </>
  );
}
