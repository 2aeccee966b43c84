import { path } from '@/core/client';
import { Card, CardHeader } from '@/core/layout';
import { asSeen } from '@/core/newest';
import { T } from '@/core/text';
import { DecideBar, isDefine } from '@/records/decisions';
import { ownTexts } from '@/records/looks';
import type { RequestRecord } from '../types';
import { DefineCustomer } from './DefineCustomer';
import { decisionText } from './decisionText';

/** What a manager decides about. */
const asked = ({ type, text, customer, own }: RequestRecord) => [
  type,
  text,
  customer?.ctype,
  customer?.id,
  ownTexts(own),
];

interface AnswerCardProps {
  request: RequestRecord;
  /** Whether something is typed that would be lost with the page. */
  onTyped: (isTyped: boolean) => void;
}

/** What the managers said, or the way to say it. */
export function AnswerCard({ request, onTyped }: AnswerCardProps) {
  const { id, status, decided_by, response, can_decide } = request;
  const isOpen = status === 'open';
  return (
    <Card tone={isOpen ? 'warn' : undefined}>
      <CardHeader title={decided_by === 'auto' ? 'تصمیم' : 'پاسخ مدیر'} />
      {isOpen ? <T muted>هنوز پاسخ داده نشده است.</T> : <T>{decisionText(request)}</T>}
      {response ? <T>{response}</T> : null}
      <DefineCustomer request={request} onTyped={onTyped} />
      <DecideBar
        key={id}
        kind="request"
        id={id}
        isOver={!can_decide}
        look={() => asSeen({ path: path('requests', id), seen: request, part: asked })}
        approve={!isDefine(request)}
      />
    </Card>
  );
}
