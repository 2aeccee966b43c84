import { useState } from 'react';
import { Segmented } from '@/core/controls';
import { RefreshFailed } from '@/core/freshness';
import { Screen } from '@/core/layout';
import { shownData, useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { DataTab } from './DataTab';
import { Integrations } from './Integrations';
import type { SettingsData } from './SettingsData';
import { UsageCard } from './UsageCard';

type Tab = 'services' | 'data';

/** Where the data comes from, and how the outside services are doing. */
export function SettingsScreen() {
  const [tab, setTab] = useState<Tab>('services');
  const [days, setDays] = useState('7');
  const read = useApi<SettingsData>('/admin/settings', { days }, { keepPrevious: true });
  const { data } = read;
  const isGone = read.error?.status === 403;

  return (
    <Screen refreshing={read.isRefetching && !read.isPrevious} onRefresh={read.refetch}>
      <Segmented
        value={tab}
        onChange={setTab}
        options={[
          { id: 'services', label: 'یکپارچگی' },
          { id: 'data', label: 'داده' },
        ]}
      />
      {!data || isGone ? (
        <QueryView q={read}>{() => null}</QueryView>
      ) : (
        <>
          {shownData(read) && read.isError && <RefreshFailed />}
          {tab === 'data' && <DataTab data={data} />}
          {tab === 'services' && (
            <>
              <Integrations data={data} />
              <UsageCard read={read} data={data} days={days} setDays={setDays} />
            </>
          )}
        </>
      )}
    </Screen>
  );
}
