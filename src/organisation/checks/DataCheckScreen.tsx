import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { path } from '@/core/client';
import { Field } from '@/core/controls';
import { useDelayed } from '@/core/data';
import { fa, num } from '@/core/format';
import { Card, Screen } from '@/core/layout';
import { rows, shownData, useApi } from '@/core/reads';
import { QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import type { DataCheckData } from './DataCheckData';
import { FoundRecords } from './FoundRecords';

const PAUSE_MS = 400;

/** The records that one data-quality check finds, to be mended one by one. */
export function DataCheckScreen() {
  const { key } = useLocalSearchParams<{ key?: string }>();
  const [typed, setTyped] = useState('');
  const q = useDelayed(typed, PAUSE_MS).trim();
  const read = useApi<DataCheckData>(
    key ? path('admin', 'data-check', key) : null,
    { q },
    { keepPrevious: true },
  );
  const { data } = read;
  const isSearching = read.isPrevious && !read.isError;
  return (
    <Screen
      title={data?.label || 'کیفیت داده'}
      refreshing={read.isRefetching && !read.isPrevious}
      onRefresh={read.refetch}
    >
      {data && (
        <Card>
          {!!data.about && (
            <T v="small" muted>
              {data.about}
            </T>
          )}
          <Field
            placeholder={data.key === 'rep_setup' ? 'جست‌وجوی نام' : 'جست‌وجوی نام یا شهر'}
            autoCorrect={false}
            value={typed}
            onChangeText={setTyped}
          />
          {shownData(read) && (
            <T v="xs" muted>
              {countText(data)}
              {isSearching ? ' · در حال جست‌وجو…' : ''}
            </T>
          )}
        </Card>
      )}
      <QueryView q={read}>
        {(answer) => (
          <Stale on={isSearching}>
            <FoundRecords data={answer} />
          </Stale>
        )}
      </QueryView>
    </Screen>
  );
}

function countText({ total, rows: some }: DataCheckData): string {
  const n = rows(some).length;
  const all = `${num(total)} مورد`;
  return n > 0 && total > n ? `${all}؛ ${fa(n)} مورد اول، تازه‌ترین ویزیت اول` : all;
}
