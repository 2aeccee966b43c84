import { View } from 'react-native';
import { Button, Segmented } from '@/core/controls';
import { ClampText } from '@/core/data';
import { Card, CardHeader, Row } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { GradeFields } from './GradeFields';
import type { GradeRulesData } from './GradeRules';
import { LineProducts } from './LineProducts';
import { OVERALL } from './ruleParts';
import { formOf, shownGrades } from './rulesForm';
import type { RulesFormHandle } from './useRulesForm';

interface RuleCardProps {
  data: GradeRulesData;
  rules: RulesFormHandle;
  canEdit: boolean;
}

export function VisitsCard({ data, rules, canEdit }: RuleCardProps) {
  const { c } = useTheme();
  const { form, set, errors } = rules;
  const ownLines = Object.keys(data.line_numbers ?? {});
  return (
    <Card>
      <CardHeader title="ویزیت در ماه، به تفکیک گرید" />
      <ClampText
        muted
        text="بیرون از دوره برنامه‌ریزی (یا پیش از تأیید انتخاب)، سررسید هر پزشک ۳۰ روز تقسیم بر این عدد است (دست‌کم ۷ روز؛ ۰ یعنی بی‌سررسید). دوره تازه این عدد × ماه‌های دوره را پیش‌فرض می‌گیرد. «ویزیت در ماه، استثنا» هر لاین در صفحه پزشک بر این عدد مقدم است. هر محصول پزشک به اندازه گرید خودش ارائه لازم دارد و ویزیت لازم پزشک، عدد پرنیازترین محصول اوست؛ برای همین گرید بهتر نباید ویزیت کمتری از گرید پایین‌تر داشته باشد. لاینی که عدد خودش را دارد (صفحه لاین) از آن پیروی می‌کند."
      />
      {ownLines.length > 0 && <T v="small" muted>{`لاین‌هایی با عدد خود: ${ownLines.join('، ')}`}</T>}
      <GradeFields
        monthly
        grades={shownGrades(form)}
        values={form.per_month}
        editable={canEdit}
        onChange={(grade, text) => set({ per_month: { ...form.per_month, [grade]: text } })}
      />
      {errors.visits && (
        <T v="small" color={c.red}>
          {errors.visits}
        </T>
      )}
      {canEdit && (
        <Row>
          <Button
            small
            title="عدد‌های پیش‌فرض"
            onPress={() =>
              set({
                per_month: {
                  ...form.per_month,
                  ...formOf({ ...data.rules, per_month: data.defaults.per_month }).per_month,
                },
              })
            }
          />
        </Row>
      )}
    </Card>
  );
}

const scaleText = (scale: readonly string[]) => (scale.length === 3 ? 'A / B / C' : 'A+ / A / B+ / B / C');

export function ScaleCard({ data, rules, canEdit }: RuleCardProps) {
  const { form, set } = rules;
  return (
    <>
      <Card>
        <CardHeader title="مقیاس گرید هر محصول" />
        <Segmented
          value={form.scale?.join()}
          options={data.scales.map((scale) => ({ id: scale.join(), label: scaleText(scale) }))}
          onChange={(id) => {
            const scale = data.scales.find((one) => one.join() === id);
            if (canEdit && scale) set({ scale });
          }}
        />
        <T v="small" muted>
          {form.scale?.length === 3
            ? 'گرید A+ و B+ که از کیوس قدیم مانده، در برنامه‌ریزی A و B شمرده می‌شود.'
            : 'مدرپ می‌تواند A+ و B+ هم بدهد و هر کدام عدد ویزیت خود را دارد.'}
        </T>
      </Card>
      <Card>
        <CardHeader title="KOL" />
        <T v="small" muted>
          KOL برای هر محصول جداگانه پرسیده می‌شود و پزشک برای هر لاین فقط وقتی KOL است که در یکی از محصولات
          همان لاین KOL باشد (پاسخ لاین دیگر اثری ندارد). نشان KOL قدیمی کیوس تا گریدینگ بعدی همان لاین
          می‌ماند.
        </T>
      </Card>
    </>
  );
}

export function WeightsCard({ rules, canEdit }: RuleCardProps) {
  const { c } = useTheme();
  const { form, set, errors } = rules;
  return (
    <Card>
      <CardHeader title="وزن اولویت هر گرید" />
      <ClampText
        muted
        text="اولویت پزشک در پیشنهاد‌ها و برنامه‌ریزی خودکار، جمع وزن گرید محصولات لاین مدرپ است؛ مثلاً پزشکی با گرید KOL، B و B در سه محصول لاین، با وزن‌های پیش‌فرض ۴ + ۲ + ۲ = ۸. پزشکی که محصولش سررسید ارائه دارد، جلوتر می‌آید."
      />
      <GradeFields
        grades={shownGrades(form)}
        values={form.weights ?? {}}
        editable={canEdit}
        onChange={(grade, text) => set({ weights: { ...form.weights, [grade]: text } })}
      />
      {errors.weights && (
        <T v="small" color={c.red}>
          {errors.weights}
        </T>
      )}
    </Card>
  );
}

export function OverallCard({ data, rules, canEdit }: RuleCardProps) {
  const { form, set } = rules;
  return (
    <Card>
      <CardHeader title="گرید کلی پزشک در برنامه‌ریزی" />
      <Segmented value={form.overall} options={OVERALL} onChange={(overall) => canEdit && set({ overall })} />
      <T v="small" muted>
        {`${data.labels.overall[form.overall] ?? ''}. پزشکی که A در یک محصول و C در پنج محصول دارد، با این گزینه A شمرده می‌شود اگر آن محصول در محاسبه باشد.`}
      </T>
    </Card>
  );
}

export function ProductsCard({ data, rules, canEdit }: RuleCardProps) {
  const { form, set } = rules;
  return (
    <Card>
      <CardHeader title="محصولات هر لاین" />
      <ClampText
        muted
        text="محصولی را با زدن از فهرست بردارید. برگه گریدینگ مدرپ همین محصولات را نشان می‌دهد و گرید کلی (با گزینه «محصولات لاین مدرپ») از همین‌ها حساب می‌شود. لاینی که فهرست خودش را ندارد، محصولاتی را می‌گیرد که مدرپ‌هایش بیشتر گرید داده‌اند."
      />
      <View style={{ gap: space.s4 }}>
        {data.lines.map(({ line, guess }) => (
          <LineProducts
            key={line}
            line={line}
            guess={guess}
            own={form.line_products[line]}
            products={data.products}
            canEdit={canEdit}
            onChange={(products) => set({ line_products: { ...form.line_products, [line]: products } })}
          />
        ))}
      </View>
    </Card>
  );
}
