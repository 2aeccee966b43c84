import { when } from '@/core/format';
import { Card, CardHeader, ListRow, Screen } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { Badge, Empty, QueryView } from '@/core/status';
import type { AiReportEntry, AiReportList } from '../AiReport';
import { Experimental } from '../Experimental';
import { isBuilding, STATUS_TONE } from '../status';
import { RequestCard } from './RequestCard';

const POLL_MS = 5000;

/** Where managers have the AI write reports, and find those that it wrote for them. */
export function AiReportsScreen() {
  const list = useApi<AiReportList>(
    '/admin/ai-reports',
    {},
    { refetchInterval: ({ reports }) => rows(reports).some(isBuilding) && POLL_MS },
  );
  return (
    <Screen refreshing={list.isRefetching} onRefresh={list.refetch}>
      <QueryView q={list}>
        {(data) => {
          const reports = rows(data.reports);
          return (
            <>
              <Experimental />
              <RequestCard list={data} />
              <Card>
                <CardHeader title="گزارش‌های شما" n={reports.length} />
                {reports.length === 0 && <Empty icon="file-chart-outline" text="هنوز گزارشی نخواسته‌اید." />}
                {reports.map((report, at) => (
                  <ReportRow key={report.id} report={report} last={at === reports.length - 1} />
                ))}
              </Card>
            </>
          );
        }}
      </QueryView>
    </Screen>
  );
}

function ReportRow({ report, last }: { report: AiReportEntry; last: boolean }) {
  const { id, status, status_fa, title, request, error, created_at } = report;
  const made = [when(created_at), title && request].filter(Boolean).join(' · ');
  return (
    <ListRow
      last={last}
      href={`/admin/ai-report/${id}`}
      title={title || request}
      meta={(status === 'failed' && error) || made}
      end={<Badge label={status_fa} tone={STATUS_TONE[status]} />}
    />
  );
}
