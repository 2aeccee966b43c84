import { useState } from 'react';
import { path } from '@/core/client';
import { Button } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import type { TellTyped } from '@/core/newest';
import { useApi } from '@/core/reads';
import { T } from '@/core/text';
import { AiRuns } from '@/records/ai';
import { fieldStage, liveFields } from '@/records/definitions';
import { Facts } from '@/records/facts';
import type { RecordAnswer } from '@/records/RecordDetail';
import { ownValue, ReportEditSheet, wholeRecord } from '@/records/record';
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
  /** The server no longer shows it: it stands for what is typed here alone. */
  isOver: boolean;
  /** It was cancelled or withdrawn. */
  onGone: () => void;
  /** Whether something is typed that would be lost with the page. */
  onTyped: TellTyped;
}

export function ActivityBody({ event, isOver, onGone, onTyped }: ActivityBodyProps) {
  const { id, of, kind, plan, result, transcript } = event;
  const detail = useApi<RecordAnswer>(of ? path('records', id) : null);
  const record = detail.data && wholeRecord(isOver ? { ...detail.data, can: null } : detail.data);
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
        <AttendanceCard
          event={event}
          spec={record.spec}
          attendance={record.attendance}
          isOver={isOver}
          onTyped={(isTyped) => onTyped(isTyped, 'invitations')}
        />
      )}
      {record && editing && (
        <ReportEditSheet
          rid={id}
          spec={record.spec}
          values={record.values}
          attendance={record.attendance}
          isOver={!record.can.report}
          onClose={() => setEditing(false)}
          onTyped={(isTyped) => onTyped(isTyped, 'report')}
        />
      )}
      {of && <AiRuns rid={id} invalidate={[path('activities', id)]} />}
      <SetCard event={event} onTyped={(isTyped) => onTyped(isTyped, 'set')} />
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
