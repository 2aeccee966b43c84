import { ltr } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { Icon, T, type Variant } from '@/core/text';
import { useTheme } from '@/core/theme';

const VARIANTS: Variant[] = ['h1', 'h2', 'num', 'title', 'body', 'label', 'small', 'xs'];
const COLORS = [
  'ink',
  'muted',
  'blue',
  'brand',
  'teal',
  'accentInk',
  'violet',
  'amber',
  'red',
  'green',
] as const;

export default function TextSection() {
  const { c } = useTheme();
  return (
    <>
      <Card>
        <CardHeader title="اندازه‌ها" />
        {VARIANTS.map((v) => (
          <T key={v} v={v}>
            {`دکتر فاطمه موسوی، ۱۲۳۴۵۶۷۸۹۰ ${v}`}
          </T>
        ))}
        <T bold>متن پررنگ</T>
        <T muted>متن کم‌رنگ</T>
        <T center>متن وسط</T>
        <T>
          گرید <T ltr>A+</T> و کد <T ltr>-12.5%</T> در میان متن فارسی
        </T>
      </Card>
      <Card>
        <CardHeader title="Osvix 40" n={12} />
        <T>Osvix را نمی‌شناسد و درباره گرید A+ پرسید.</T>
        <T>NF ۶ | پوشش ۸۰٪ | دابل ۳</T>
        <T>{`تلفن مطب ${ltr('+۹۸ ۲۱ ۸۸۷۷ ۶۶۵۵')} است.`}</T>
        <T>Take one tablet a day.</T>
      </Card>
      <Card>
        <CardHeader title="رنگ‌ها" />
        {COLORS.map((name) => (
          <T key={name} color={c[name]}>
            {`موقعیت شما پیدا نشد ${name}`}
          </T>
        ))}
      </Card>
      <Card>
        <CardHeader title="نشانه‌ها" />
        <Row wrap>
          <Icon name="check" />
          <Icon name="inbox-outline" size={28} />
          <Icon name="alert-circle-outline" color={c.red} />
          <Icon name="chevron-left" />
          <Icon name="map-marker-outline" color={c.blue} size={32} />
        </Row>
      </Card>
    </>
  );
}
