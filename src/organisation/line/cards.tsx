import { StyleSheet, View } from 'react-native';
import { Button, TextLink } from '@/core/controls';
import { useSteps } from '@/core/data';
import { fa, num } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { figure, rows } from '@/core/reads';
import { Badge, Empty } from '@/core/status';
import { beginsLatin, T } from '@/core/text';
import { space } from '@/core/theme';
import type { LineData } from './LineData';

/** What the line sells. */
export function ProductsCard({ data }: { data: LineData }) {
  const products = rows(data.products);
  const graded = rows(data.graded);
  const rules = figure(data.rules);
  return (
    <Card>
      <CardHeader
        title="محصولات لاین"
        n={products.length}
        end={
          <Button
            small
            kind="ghost"
            icon="pill"
            title="محصولات و پیام‌ها"
            onPress={() => openPage('/admin/products')}
          />
        }
      />
      {products.length === 0 && <Empty text="هنوز محصولی به این لاین سپرده نشده است." />}
      <Row wrap gap={space.s3}>
        {products.map(({ name, active, messages }) => (
          <Row key={name} gap={space.s1} style={styles.product}>
            <Badge ltr={beginsLatin(name)} label={name} tone={active ? 'teal' : 'neutral'} />
            {!!figure(messages) && (
              <T v="xs" muted>
                {`${fa(messages)} پیام`}
              </T>
            )}
          </Row>
        ))}
      </Row>
      {graded.length > 0 && (
        <T v="small" muted>
          {`از گرید‌های مدرپ‌ها هم برداشت می‌شود (هنوز بی‌لاین): ${graded.join('، ')}`}
        </T>
      )}
      <T v="small" muted>
        محصول هر لاین را در «قواعد گرید و برنامه‌ریزی» تعیین کنید؛ هر محصول از آنِ یک لاین است.
      </T>
      <Row wrap>
        <Button
          small
          kind="ghost"
          icon="tune-variant"
          title="قواعد گرید و محصولات لاین"
          onPress={() => openPage('/admin/grade-rules')}
        />
        <Button
          small
          kind="ghost"
          icon="cog-play-outline"
          title={rules ? `قواعد خودکار (${fa(rules)} ویژه)` : 'قواعد خودکار'}
          onPress={() => openPage({ pathname: '/admin/auto-rules', params: { line: String(data.line.id) } })}
        />
      </Row>
    </Card>
  );
}

/** Who sells it. */
export function RepsCard({ data }: { data: LineData }) {
  const reps = rows(data.reps);
  const drawn = useSteps(reps.length);
  return (
    <Card>
      <CardHeader title="مدرپ‌های لاین" n={reps.filter(({ active }) => active).length} />
      {reps.length === 0 && <Empty text="مدرپی در این لاین نیست." />}
      {reps.slice(0, drawn).map(({ id, name, active, t_visits, t_own }) => (
        <Row key={id} wrap style={!active && styles.inactive}>
          <View style={styles.name}>
            <TextLink
              label={name}
              onPress={() => openPage({ pathname: '/admin/rep/[rid]', params: { rid: id } })}
            />
          </View>
          <T v="small" muted>
            {`ظرفیت ${num(t_visits ?? data.company_target)}${t_own ? ' (خود مدرپ)' : ''}`}
          </T>
          {!active && <Badge label="غیرفعال" />}
        </Row>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  inactive: { opacity: 0.6 },
  name: { flexGrow: 1, flexShrink: 1 },
  product: { maxWidth: '100%' },
});
