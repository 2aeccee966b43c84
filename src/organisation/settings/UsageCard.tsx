import { useState } from 'react';
import { View } from 'react-native';
import { Segmented } from '@/core/controls';
import { fa, ltr, num } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import { type ApiRead, rows, shownData, withFigures } from '@/core/reads';
import { ErrorView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { costText } from './costText';
import type { SettingsData, Usage, UsageShare } from './SettingsData';
import { UsageTable } from './UsageTable';

interface UsageCardProps {
  read: ApiRead<SettingsData>;
  /** The last answer, also that of another period. */
  data: SettingsData;
  days: string;
  setDays: (days: string) => void;
}

/** What the AI costs. Another period that fails takes the place of the figures alone. */
export function UsageCard({ read, data, days, setDays }: UsageCardProps) {
  const isLoading = read.isPrevious && !read.isError;
  const periods = rows(data.usage_periods);
  return (
    <Card>
      <CardHeader
        title="مصرف هوش مصنوعی"
        end={
          <T v="xs" muted style={{ flexShrink: 1 }}>
            {isLoading
              ? 'در حال بارگذاری…'
              : [shownData(read)?.usage_label, data.usage_users_scope].filter(Boolean).join(' · ')}
          </T>
        }
      />
      {periods.length > 0 && (
        <Segmented
          value={days}
          options={periods.map((period) => ({ id: String(period.days), label: period.label }))}
          onChange={setDays}
        />
      )}
      {shownData(read) ? (
        <Stale on={isLoading}>
          <Figures usage={data} />
        </Stale>
      ) : (
        <ErrorView error={read.error} retry={read.refetch} />
      )}
    </Card>
  );
}

function Figures({ usage }: { usage: Usage }) {
  const [by, setBy] = useState<'role' | 'user'>('role');
  const tasks = rows(usage.usage);
  if (tasks.length === 0 && !usage.usage_total)
    return (
      <T v="small" muted>
        در این بازه درخواستی ثبت نشده است.
      </T>
    );
  return (
    <>
      <UsageTable tasks={tasks} total={usage.usage_total} labels={usage.usage_labels ?? {}} />
      <T v="small" muted>
        هر ردیف یک کار است و «درخواست» شمار درخواست‌های آن به GapGPT؛ یک پرسش از دستیار ممکن است چند درخواست
        باشد (جست‌وجو در داده‌ها، بازنویسی پاسخ). «مدل جایگزین» یعنی مدل اصلی خطا داد یا دیر پاسخ داد و مدل
        جایگزین جواب داد. هزینه به دلار و برآوردی است.
      </T>
      <Segmented
        value={by}
        onChange={setBy}
        options={[
          { id: 'role', label: 'به تفکیک نقش' },
          { id: 'user', label: 'به تفکیک کاربر' },
        ]}
      />
      {by === 'role' ? <ByRole usage={usage} /> : <ByUser usage={usage} />}
    </>
  );
}

const shareText = ({ n, cost }: UsageShare) => `${num(n)} درخواست · ${ltr(`$${costText(cost)}`)}`;

function ByRole({ usage }: { usage: Usage }) {
  const roles = rows(usage.usage_roles).map((one) => withFigures(one, ['users']));
  return (
    <>
      <View>
        {roles.map((one, at) => (
          <KeyValue
            key={one.role}
            k={one.users ? `${one.label} (${fa(one.users)} کاربر)` : one.label}
            v={shareText(one)}
            last={at === roles.length - 1}
          />
        ))}
      </View>
      {roles.some(({ role }) => role === 'none') && (
        <T v="small" muted>
          «ثبت نشده»: درخواست‌های پیش از ۱۷ آبان ۱۴۰۵، که کاربرشان ثبت نمی‌شد، و کار‌های خودکار بدون کاربر.
        </T>
      )}
    </>
  );
}

/** So many users are listed. */
const MOST = 30;

function ByUser({ usage }: { usage: Usage }) {
  const users = rows(usage.usage_users).slice(0, MOST);
  return (
    <>
      <T v="xs" muted>
        {usage.usage_users_scope ?? ''}
      </T>
      {users.length === 0 && (
        <T v="small" muted>
          در این بازه درخواستی با کاربر ثبت‌شده نیست.
        </T>
      )}
      <View>
        {users.map((one, at) => (
          <KeyValue
            key={one.id}
            k={[one.name, one.role_label].filter(Boolean).join(' · ')}
            v={shareText(one)}
            last={at === users.length - 1}
          />
        ))}
      </View>
    </>
  );
}
