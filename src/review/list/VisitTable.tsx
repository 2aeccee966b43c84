import { StyleSheet, View } from 'react-native';
import { SourceBadge } from '@/core/badges';
import { fa, reactionText } from '@/core/format';
import { Table, type TableColumn } from '@/core/kpi';
import { Card } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { durationText, productsText, whenText } from './texts';
import type { ListedVisit } from './types';
import { StateMarks, TypeMarks } from './VisitMarks';

interface VisitTableProps {
  visits: readonly ListedVisit[];
  /** Whose visits they are: for managers. */
  withRep: boolean;
}

/** The list where there is room for a table. */
export function VisitTable({ visits, withRep }: VisitTableProps) {
  const columns: TableColumn<ListedVisit>[] = [
    {
      title: '#',
      flex: 0.6,
      render: ({ id }) => (
        <T v="small" muted>
          {fa(id)}
        </T>
      ),
    },
    { title: 'زمان', flex: 1.2, render: whenText },
    ...(withRep ? [{ title: 'مدرپ', flex: 1.3, render: ({ rep }: ListedVisit) => rep?.name || '-' }] : []),
    {
      title: 'مشتری',
      flex: 2,
      render: (visit) => (
        <View style={styles.cell}>
          <T bold numberOfLines={2}>
            {visit.customer?.title || '-'}
          </T>
          <TypeMarks of={visit} />
        </View>
      ),
    },
    {
      title: 'محصول',
      flex: 1.6,
      render: (visit) => (
        <T v="small" ltr numberOfLines={2}>
          {productsText(visit) || '-'}
        </T>
      ),
    },
    { title: 'فیدبک', flex: 1, render: (visit) => reactionText(visit) || '-' },
    { title: 'مدت', flex: 0.7, render: (visit) => durationText(visit) || '-' },
    { title: 'منبع', flex: 0.8, render: ({ source }) => <SourceBadge s={source} /> },
    {
      title: 'وضعیت',
      flex: 1.5,
      render: (visit) => (
        <View style={styles.cell}>
          <StateMarks of={visit} />
        </View>
      ),
    },
  ];
  return (
    <Card>
      <Table
        columns={columns}
        rows={visits}
        keyOf={({ id }) => id}
        onPress={({ id }) => openPage(`/visit/${id}`)}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ cell: { alignItems: 'flex-start', gap: space.s1 } });
