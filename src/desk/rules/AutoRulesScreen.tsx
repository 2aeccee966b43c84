import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Segmented, Select } from '@/core/controls';
import { ClampText } from '@/core/data';
import { fa } from '@/core/format';
import { Card, Screen } from '@/core/layout';
import { rows, useApi, useMe } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { useUser } from '@/services/session';
import type { AutoRulesData, RuleLine } from './AutoRule';
import { Level } from './Level';

const PATH = '/admin/auto-rules';

/** The rules by which the server decides in a manager's place, of the company or of one line. */
export function AutoRulesScreen() {
  const isAdmin = useUser().role === 'admin';
  const me = useMe();
  const asked = Number(useLocalSearchParams<{ line?: string }>().line) || 0;
  const [chosen, choose] = useState(asked);
  const line = chosen || (isAdmin ? 0 : (rows(me.data?.lines)[0]?.id ?? 0));
  const company = useApi<AutoRulesData>(isAdmin ? PATH : null);
  const ofLine = useApi<AutoRulesData>(line ? PATH : null, { line: String(line) });
  const shown = line ? ofLine : company;

  if (!isAdmin && !line)
    return (
      <Screen refreshing={me.isRefetching} onRefresh={me.refetch}>
        <QueryView q={me}>
          {() => (
            <Card>
              <Empty
                icon="sitemap-outline"
                text="لاینی به شما سپرده نشده است؛ قواعد خودکار هر لاین را مدیر همان لاین می‌بیند."
              />
            </Card>
          )}
        </QueryView>
      </Screen>
    );
  const lines = rows(company.data?.lines);
  return (
    <Screen refreshing={shown.isRefetching} onRefresh={shown.refetch}>
      <ClampText
        muted
        text="هر مورد که پیش‌تر منتظر مدیر می‌ماند، یکی از سه حالت را دارد: «خودکار» (قاعده تصمیم می‌گیرد)، «خودکار با اطلاع» (همان، و در خلاصه صبح مدیر هم می‌آید) و «با تصمیم مدیر». هر قاعده از پیش‌فرض زلوان به شرکت، از شرکت به لاین و از لاین به مدرپ به ارث می‌رسد. قواعد شرکت با ادمین است؛ مدیر برای لاین و مدرپ‌های خود فقط سخت‌گیرانه‌تر از تنظیم ادمین را می‌گذارد، و ادمین می‌تواند قاعده‌ای را برای مدیران قفل کند."
      />
      <LevelPicker lines={lines} line={line} onChange={choose} />
      <QueryView q={shown}>
        {(data) =>
          data.target && <Level key={`${data.target.level} ${data.target.id}`} d={data} lines={lines} />
        }
      </QueryView>
    </Screen>
  );
}

interface LevelPickerProps {
  lines: readonly RuleLine[];
  /** 0: the whole company. */
  line: number;
  onChange: (line: number) => void;
}

/** More lines than these get a list. */
const TABS = 3;

function LevelPicker({ lines, line, onChange }: LevelPickerProps) {
  if (lines.length === 0) return null;
  if (lines.length <= TABS)
    return (
      <Segmented
        value={line}
        options={[{ id: 0, label: 'همه شرکت' }, ...lines.map(({ id, name }) => ({ id, label: name }))]}
        onChange={onChange}
      />
    );
  return (
    <Select
      label="سطح"
      value={line}
      options={[
        { value: 0, label: 'همه شرکت' },
        ...lines.map(({ id, name, reps, unit }) => ({
          value: id,
          label: name,
          sub: `${fa(reps)} مدرپ${unit ? ` · ${unit}` : ''}`,
        })),
      ]}
      onChange={(next: number | null) => onChange(next ?? 0)}
    />
  );
}
