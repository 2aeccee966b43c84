import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Card, CardHeader, ListRow, Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { Badge, Banner } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useUser } from '@/services/session';
import type { AutoRulesData, RuleLine } from './AutoRule';
import { PreviewCard } from './PreviewCard';
import { RuleGroups } from './RuleRows';

interface LevelProps {
  d: AutoRulesData;
  lines: readonly RuleLine[];
}

/** All rules of the company, or of one line. */
export function Level({ d, lines }: LevelProps) {
  const { c } = useTheme();
  const isAdmin = useUser().role === 'admin';
  const { level, id, name } = d.target;
  const isLine = level === 'line';
  const line = lines.find((one) => String(one.id) === String(id));
  const own = rows(d.rules).filter((rule) => rule.own).length;
  return (
    <>
      <Row wrap>
        <T v="h2" role="heading">
          {isLine ? `لاین ${name ?? ''}` : 'همه شرکت'}
        </T>
        {line && <Badge label={`${fa(line.reps)} مدرپ`} />}
        {!!line?.unit && <Badge label={line.unit} tone="teal" />}
        <Badge label={own ? `${fa(own)} قاعده در این سطح` : 'همه ارثی'} tone={own ? 'blue' : 'neutral'} />
      </Row>
      {isLine && (
        <T v="xs" muted>
          قاعده‌ای که در این لاین تنظیم نشده، مقدار شرکت را می‌گیرد. مقدار لاین برای همه مدرپ‌های آن به کار
          می‌رود، مگر مدیر برای مدرپی سخت‌گیرانه‌ترش کند.
        </T>
      )}
      {!d.can_edit && (
        <Banner icon="lock-outline">این قواعد را واحد برنامه‌ریزی (مدیر سیستم) تغییر می‌دهد.</Banner>
      )}
      {d.late_grace?.active && (
        <Banner tone="amber" icon="clock-alert-outline">
          {d.late_grace.text}
        </Banner>
      )}
      {d.preview && <PreviewCard p={d.preview} />}
      <RuleGroups
        d={d}
        scope={{ scope: level, scope_id: id }}
        who={isLine ? `مدرپ‌های لاین «${name ?? ''}»` : 'همه مدرپ‌ها'}
      />
      <Fixed rules={rows(d.fixed)} />
      {isAdmin && (
        <Card>
          <ListRow
            last
            href="/admin/lines"
            start={<Icon name="sitemap-outline" color={c.blue} />}
            title={<T bold>لاین‌ها</T>}
            meta="نام، واحد و ادغام لاین‌های تکراری؛ قواعد هر لاین از همین صفحه"
          />
        </Card>
      )}
    </>
  );
}

function Fixed({ rules }: { rules: readonly { label: string; why?: string | null }[] }) {
  const { c } = useTheme();
  return (
    <Card>
      <CardHeader title="قواعد ثابت" n={rules.length} />
      <T v="xs" muted>
        این موارد همیشه به مدیر می‌رسند و هیچ تنظیمی آنها را خودکار نمی‌کند.
      </T>
      <View>
        {rules.map(({ label, why }, at) => (
          <Row
            key={label}
            style={[
              styles.fixed,
              at < rules.length - 1 && { borderBottomWidth: 1, borderBottomColor: c.line2 },
            ]}
          >
            <Icon name="lock-outline" />
            <View style={styles.grow}>
              <Row wrap>
                <T bold>{label}</T>
                <Badge label="ثابت، با تصمیم مدیر" />
              </Row>
              {!!why && (
                <T v="xs" muted>
                  {why}
                </T>
              )}
            </View>
          </Row>
        ))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  fixed: { alignItems: 'flex-start', paddingVertical: space.s3 },
  grow: { flex: 1 },
});
