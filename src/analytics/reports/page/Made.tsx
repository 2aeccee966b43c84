import { View } from 'react-native';
import { FollowUp } from '@/assistant';
import { fa, when } from '@/core/format';
import { Card } from '@/core/layout';
import { rows } from '@/core/reads';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { AiReport, AiReportContent, ReportSection } from '../AiReport';
import { ReportDocument } from '../document';
import { Experimental } from '../Experimental';
import { Files } from './Files';
import { SourceChart } from './SourceChart';
import { Sources } from './Sources';
import { SourceTable } from './SourceTable';
import { withSources } from './texts';

interface MadeProps {
  of: Pick<AiReport, 'id' | 'about'>;
  report: AiReportContent;
}

/** A report that is there: as the server has laid it out, or else from its parts. */
export function Made({ of: { id, about }, report }: MadeProps) {
  return (
    <>
      <Experimental />
      {report.document ? (
        <>
          <Files id={id} />
          <ReportDocument document={report.document} title={report.title} />
        </>
      ) : (
        <>
          <Summary id={id} report={report} />
          {rows(report.sections).map((section, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the sections of a report never change
            <Section key={at} section={section} />
          ))}
        </>
      )}
      <Sources report={report} />
      {about ? (
        <Card>
          <FollowUp about={about} title="پرسش درباره این گزارش" divider={false} />
        </Card>
      ) : null}
    </>
  );
}

function Summary({ id, report }: { id: number; report: AiReportContent }) {
  const { c } = useTheme();
  const { title, made_at, sources, request, summary } = report;
  return (
    <Card tone="ai">
      <View>
        <T v="small" color={c.blue}>
          گزارش هوشمند · آزمایشی
        </T>
        <T v="title" role="heading">
          {title}
        </T>
        <T v="small" muted>
          {`${when(made_at)} | ${fa(rows(sources).length)} منبع داده`}
        </T>
      </View>
      <T v="small" muted>
        {`درخواست: ${request}`}
      </T>
      <T selectable>{withSources(summary)}</T>
      <Files id={id} />
    </Card>
  );
}

function Section({ section: { heading, text, chart, table } }: { section: ReportSection }) {
  return (
    <Card>
      <T v="title" role="heading">
        {heading}
      </T>
      {text ? <T selectable>{withSources(text)}</T> : null}
      {chart && <SourceChart chart={chart} />}
      {table && <SourceTable table={table} />}
    </Card>
  );
}
