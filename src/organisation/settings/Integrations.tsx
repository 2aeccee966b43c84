import { Bullets, Dot } from '@/core/data';
import { SectionFold } from '@/core/folding';
import { num } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { Card, CardHeader, Columns, Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { T } from '@/core/text';
import { LateGrace } from './LateGrace';
import type { SettingsData } from './SettingsData';

/** Where visits come from, and how the outside services are doing. */
export const Integrations = ({ data }: { data: SettingsData }) => (
  <Columns>
    <SourcesCard data={data} />
    <LateGrace until={data.late_grace_until ?? ''} />
    <AiProviderCard data={data} />
  </Columns>
);

export const Scope = ({ text }: { text: string | null | undefined }) =>
  text ? (
    <T v="xs" muted style={{ flexShrink: 1 }}>
      {text}
    </T>
  ) : null;

function SourcesCard({ data: { stats, origins } }: { data: SettingsData }) {
  const counts: [label: string, n: number | null | undefined][] = stats?.sources
    ? rows(stats.sources).map(({ label, n }) => [label, n])
    : [
        ['ویزیت از اپ', stats?.app_visits],
        ['ویزیت از پنل', stats?.panel_visits],
      ];
  return (
    <Card>
      <CardHeader title="منبع ویزیت‌ها" end={<Scope text={origins?.scope} />} />
      {counts.map(([label, n], at) => (
        <KeyValue key={label} k={label} v={num(n)} last={at === counts.length - 1} />
      ))}
      <T v="small" muted>
        سابقه کیوس فقط برای مرور است و در شاخص‌ها و پوشش حساب نمی‌شود.
      </T>
    </Card>
  );
}

const model = (name: string | null | undefined) => (
  <T v="small" ltr>
    {name || '—'}
  </T>
);

function AiProviderCard({ data: { ai_state, llm, stt, ai_uses } }: { data: SettingsData }) {
  const usual = llm
    ? ({ tone: 'ok', text: 'متصل' } as const)
    : ({ tone: 'bad', text: 'تنظیم نشده' } as const);
  const { tone, text } = ai_state ?? usual;
  return (
    <Card>
      <CardHeader title="هوش مصنوعی (GapGPT)" more="قواعد دستیار" href="/admin/ai-rules" />
      <Row>
        <Dot tone={tone} />
        <T v="small" muted>
          {text}
        </T>
      </Row>
      <KeyValue k="گفتار به متن" v={model(stt)} />
      <KeyValue k="استخراج و تحلیل" v={model(llm)} />
      <SectionFold title="کاربرد‌ها" last>
        <Bullets items={rows(ai_uses)} />
      </SectionFold>
    </Card>
  );
}
