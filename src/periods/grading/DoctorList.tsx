import { View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card } from '@/core/layout';
import { Empty } from '@/core/status';
import type { CustomerRef } from '@/services/customers';
import { DoctorRow } from './DoctorRow';
import type { GradingRow } from './GradingRow';
import { searchRows } from './searchRows';

interface DoctorListProps {
  rows: readonly GradingRow[];
  search: string;
  /** So many are drawn. */
  limit: number;
  requested: ReadonlySet<CustomerRef>;
  onMore: () => void;
  onOpen: (row: GradingRow) => void;
}

export function DoctorList({ rows, search, limit, requested, onMore, onOpen }: DoctorListProps) {
  const found = searchRows(rows, search);
  if (!found.length)
    return (
      <Card>
        <Empty
          icon="account-search-outline"
          text={rows.length ? 'پزشکی با این نام پیدا نشد.' : 'پزشکی برای گریدینگ در فهرست شما نیست.'}
        />
      </Card>
    );
  const shown = found.slice(0, limit);
  const rest = found.length - shown.length;
  return (
    <>
      <Card>
        <View>
          {shown.map((row, at) => (
            <DoctorRow
              key={row.id}
              row={row}
              isRequested={requested.has(row.id)}
              last={at === shown.length - 1}
              onPress={() => onOpen(row)}
            />
          ))}
        </View>
      </Card>
      {rest > 0 && <Button title={`نمایش بیشتر (${fa(rest)} پزشک دیگر)`} onPress={onMore} />}
    </>
  );
}
