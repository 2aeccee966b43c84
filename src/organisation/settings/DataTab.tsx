import { Bullets, type DataColumn, DataTable, useWide } from '@/core/data';
import { SectionFold } from '@/core/folding';
import { jdate, num, when } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { Card, CardHeader, Columns, ListRow, Row } from '@/core/layout';
import { figure, rows } from '@/core/reads';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { useUser } from '@/services/session';
import { Scope } from './Integrations';
import type { OriginRow, Origins, SettingsData } from './SettingsData';

/** Where the data comes from, and what in it needs mending. */
export const DataTab = ({ data }: { data: SettingsData }) => (
  <>
    <OriginsCard origins={data.origins ?? {}} />
    <Columns>
      <BaseCard data={data} />
      <ChecksCard data={data} />
    </Columns>
  </>
);

const TABLE: DataColumn<OriginRow>[] = [
  { label: 'داده', flex: 2, cell: ({ label }) => label },
  { label: 'از کیوس (واقعی)', num: true, cell: ({ kivos }) => num(kivos) },
  { label: 'در زلوان (کاربران واقعی)', num: true, cell: ({ app }) => num(app) },
  { label: 'نمایشی و آزمایشی', num: true, cell: ({ demo }) => num(demo) },
];
const CARDS: DataColumn<OriginRow>[] = [
  { label: '', phone: 'title', cell: ({ label }) => label },
  {
    label: '',
    phone: 'meta',
    cell: ({ kivos, app, demo }) => `کیوس ${num(kivos)} | زلوان ${num(app)} | نمایشی ${num(demo)}`,
  },
];

function OriginsCard({ origins: { scope, last_import, rows: kinds, history } }: { origins: Origins }) {
  const isWide = useWide();
  const past =
    history?.n && history.since && history.until
      ? `؛ سابقه ویزیت از ${jdate(history.since)} تا ${jdate(history.until)}، فقط برای مرور و بیرون از شاخص‌ها`
      : '';
  return (
    <Card>
      <CardHeader title="داده‌ها از کجا آمده‌اند" end={<Scope text={scope} />} />
      <T v="small">
        {'آخرین ورود داده از کیوس: '}
        <T v="small" bold>
          {last_import ? when(last_import.at) : 'هنوز داده‌ای از کیوس وارد نشده است.'}
        </T>
        {last_import?.until ? ` (ویزیت‌ها تا ${jdate(last_import.until)})` : ''}
      </T>
      <DataTable rows={rows(kinds)} rowKey={({ key }) => key} cols={isWide ? TABLE : CARDS} />
      <SectionFold title="هر ستون یعنی چه؟" last>
        <Bullets
          items={[
            `«از کیوس»: داده واقعی دورمیلان که از سامانه کیوس وارد شده است (فهرست مدرپ‌ها، پزشکان و گزارش ویزیت‌ها)${past}.`,
            '«در زلوان»: آنچه مدرپ‌ها و مدیران خود دورمیلان در این سامانه ثبت کرده‌اند.',
            '«نمایشی و آزمایشی»: کاربران ساختگی (بدون شرکت) و داده آنها، آزمایش‌ها، و فروش و نسخه‌های داشبورد که همه نمایشی است.',
            'ادمین همه را در شاخص‌ها می‌بیند؛ مدیران شرکت‌ها فقط مدرپ‌های واقعی خود را.',
          ]}
        />
      </SectionFold>
    </Card>
  );
}

const GEO_FA: Record<string, string> = {
  exact: 'دقیق',
  pharmacy: 'داروخانه مرتبط',
  city: 'شهر',
  checkin: 'از ویزیت',
};

const geoLabel = (kind: string | null | undefined) => (kind == null ? 'ندارد' : (GEO_FA[kind] ?? kind));

function BaseCard({ data: { origins, geo } }: { data: SettingsData }) {
  const base = origins?.base ?? {};
  return (
    <Card>
      <CardHeader title="داده پایه" end={<Scope text="مشترک در کل شرکت، از کیوس" />} />
      <KeyValue
        k="پزشکان"
        v={
          <T v="small">
            {num(base.doctors)}
            <T v="xs" muted>{` (${num(base.council)} با شماره نظام)`}</T>
          </T>
        }
      />
      <KeyValue k="داروخانه/مشتری" v={num(base.pharmacies)} />
      <KeyValue k="مراکز درمانی" v={num(base.centers)} />
      <KeyValue k="افراد غیرپزشک" v={num(base.contacts)} />
      <KeyValue k="محصولات" v={num(base.products)} />
      <KeyValue k="پیام‌های مصوب" v={num(base.messages)} />
      <KeyValue
        k="کیفیت موقعیت پزشکان"
        v={
          <Row wrap>
            {rows(geo).map(({ k, n }) => (
              <Badge key={String(k)} label={`${geoLabel(k)}: ${num(n)}`} />
            ))}
          </Row>
        }
        last
      />
    </Card>
  );
}

function ChecksCard({ data }: { data: SettingsData }) {
  const isAdmin = useUser().role === 'admin';
  const checks = rows(data.checks);
  return (
    <Card>
      <CardHeader title="کیفیت داده" />
      {checks.length === 0 && <Empty text="موردی نیست." />}
      {checks.map(({ key, label, about, n }, at) => (
        <ListRow
          key={key}
          title={label}
          meta={
            about ? (
              <T v="xs" muted numberOfLines={2}>
                {about}
              </T>
            ) : null
          }
          end={<Badge tone={figure(n) ? 'amber' : 'green'} label={num(n)} />}
          href={{ pathname: '/admin/data-check/[key]', params: { key } }}
          last={at === checks.length - 1}
        />
      ))}
      <T v="small" muted>
        {isAdmin
          ? 'هر مورد فهرست رکورد‌ها را باز می‌کند.'
          : 'هر مورد فهرست رکورد‌ها را باز می‌کند؛ فقط مدرپ‌های تیم شما و پزشکانشان.'}
      </T>
    </Card>
  );
}
