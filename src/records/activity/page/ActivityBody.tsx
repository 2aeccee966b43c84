import { useState } from 'react';
import { path } from '@/core/client';
import { Button } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import { useApi } from '@/core/reads';
import { T } from '@/core/text';
import { AiRuns } from '@/records/ai';
import { fieldStage, liveFields } from '@/records/definitions';
import { Facts } from '@/records/facts';
import { ownValue, type RecordDetail, ReportEditSheet, wholeRecord } from '@/records/record';
import { HeldCard } from '../holding';
import { lookAgain } from '../lookAgain';
import type { EventRecord } from '../types';
import { AttendanceCard } from './AttendanceCard';
import { CancelBar } from './CancelBar';
import { DecisionCard } from './DecisionCard';
import { FactsCard } from './FactsCard';
import { SetCard } from './SetCard';

interface ActivityBodyProps {
  event: EventRecord;
  /** It was cancelled or withdrawn. */
  onGone: () => void;
  /** Whether a report is typed that would be lost with the page. */
  onTyped: (isTyped: boolean) => void;
}

export function ActivityBody({ event, onGone, onTyped }: ActivityBodyProps) {
  const { id, of, kind, plan, result, transcript } = event;
  const detail = useApi<RecordDetail>(of ? path('records', id) : null);
  const record = detail.data && wholeRecord(detail.data);
  const [editing, setEditing] = useState(false);

  const report = new Set(
    liveFields(record?.spec)
      .filter((field) => fieldStage(field) === 'report')
      .map(({ key }) => key),
  );
  const own = event.own ?? [];
  const reported = own.filter(({ key }) => report.has(key));
  const isGroup = kind === 'group';
  const look = lookAgain(event, record);

  return (
    <>
      <FactsCard event={event} spec={record?.spec} own={own.filter(({ key }) => !report.has(key))} />
      {((isGroup && plan) || result) && (
        <Card>
          <CardHeader title={isGroup ? 'برنامه' : 'نتیجه'} />
          {isGroup && plan ? <T>{plan}</T> : null}
          {result ? <T>{result}</T> : null}
        </Card>
      )}
      {isGroup && <DecisionCard event={event} look={look} />}
      {(reported.length > 0 || record?.can.report) && (
        <Card>
          <CardHeader
            title="گزارش"
            end={
              record?.can.report && (
                <Button small icon="pencil-outline" title="ویرایش گزارش" onPress={() => setEditing(true)} />
              )
            }
          />
          {reported.length > 0 ? (
            <Facts rows={reported.map((row) => [row.label, ownValue(row)])} />
          ) : (
            !result && (
              <T v="small" muted>
                هنوز گزارشی پر نشده است.
              </T>
            )
          )}
        </Card>
      )}
      {record?.attendance && (
        <AttendanceCard event={event} spec={record.spec} attendance={record.attendance} />
      )}
      {record && editing && (
        <ReportEditSheet
          rid={id}
          spec={record.spec}
          values={record.values}
          attendance={record.attendance}
          isOver={!record.can.report}
          onClose={() => setEditing(false)}
        />
      )}
      {of && <AiRuns rid={id} invalidate={[path('activities', id)]} />}
      <SetCard event={event} />
      <HeldCard event={event} detail={detail} look={look} onTyped={onTyped} />
      <CancelBar event={event} onGone={onGone} />
      {transcript ? (
        <Card>
          <CardHeader title="متن گزارش صوتی" />
          <T>{transcript}</T>
        </Card>
      ) : null}
    </>
  );
}
