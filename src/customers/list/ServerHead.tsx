import { Button } from '@/core/controls';
import { num } from '@/core/format';
import { RefreshFailed } from '@/core/freshness';
import { Card } from '@/core/layout';
import { type PagedRead, shownData } from '@/core/reads';
import { Empty, ErrorView, Loading } from '@/core/status';
import { T } from '@/core/text';
import type { CustomerListPage } from './types';

interface ServerHeadProps {
  read: PagedRead<CustomerListPage>;
  isRep: boolean;
  /** The way out of an empty list; null when there is none. */
  wayOut: { title: string; onPress: () => void } | null;
}

/** Stands over the customers that the server lists: how many there are, or why there are none. */
export function ServerHead({ read, isRep, wayOut }: ServerHeadProps) {
  const first = shownData(read)?.[0];
  if (read.isPending)
    return (
      <Card>
        <Loading />
      </Card>
    );
  if (!first) return read.isError && <ErrorView error={read.error} retry={read.refetch} />;
  const scopes = isRep
    ? { all: 'همه مشتریان', mine: 'مشتریان من', team: 'مشتریان من' }
    : { all: '', mine: '', team: 'در فهرست مدرپ‌های تیم شما' };
  return (
    <>
      {read.isError && <RefreshFailed />}
      <T v="small" muted>
        {[`${num(first.total)} مورد`, scopes[first.scope]].filter(Boolean).join(' | ')}
      </T>
      {first.rows.length === 0 && (
        <Empty
          icon="account-search-outline"
          text="موردی پیدا نشد."
          action={wayOut && <Button small title={wayOut.title} onPress={wayOut.onPress} />}
        />
      )}
    </>
  );
}
