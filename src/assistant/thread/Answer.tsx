import { memo } from 'react';
import { rows } from '@/core/reads';
import { T } from '@/core/text';
import { AnswerText } from '../answer/AnswerText';
import { AnswerTools } from '../answer/AnswerTools';
import { Bubble } from '../answer/Bubble';
import { Sources } from '../answer/Sources';
import type { ChatAnswer } from '../conversation/types';
import { ChatTableView } from '../table/ChatTableView';
import { ActionButton, type OnAction } from './ActionButton';
import { SavedTable } from './SavedTable';

interface AnswerProps {
  r: ChatAnswer;
  customer: string;
  onAction: OnAction | undefined;
}

/** Stands as it is while more is asked. */
export const Answer = memo(function Answer({ r, customer, onAction }: AnswerProps) {
  const { id, blocked, table, tableHead, feedback } = r;
  const text = r.answer ?? '';
  return (
    <Bubble wide={!!(table || tableHead)}>
      <AnswerText text={text} />
      {blocked && (
        <T v="small" muted>
          این پاسخ به دلیل قواعد محتوای علمی جایگزین شد و برای مدیر ثبت می‌شود.
        </T>
      )}
      {table ? (
        <ChatTableView t={table} />
      ) : (
        tableHead && id != null && <SavedTable id={id} head={tableHead} />
      )}
      {r.actions?.map((action, index) => (
        <ActionButton
          // biome-ignore lint/suspicious/noArrayIndexKey: an answer's actions never change
          key={index}
          action={action}
          name={id == null ? null : `${id}.${index}`}
          customer={customer}
          onAction={onAction}
        />
      ))}
      <Sources items={rows(r.sources)} customer={customer} />
      <AnswerTools id={id} text={text} feedback={feedback} />
    </Bubble>
  );
});
