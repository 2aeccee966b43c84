import { useState } from 'react';
import { typesOf, useDefs } from '@/records/definitions';
import type { RequestsAnswer } from '../types';
import { NewRecordRequest } from './NewRecordRequest';
import { NewRequest } from './NewRequest';

interface NewRequestSheetProps {
  answer: RequestsAnswer;
  /** A customer is to be defined: what is known of it, perhaps nothing. */
  toDefine: string | undefined;
  onClose: () => void;
}

/** A rep asks for something, by the company's types or in free words. What it opened as, it stays. */
export function NewRequestSheet({ answer: { kinds, types }, toDefine, onClose }: NewRequestSheetProps) {
  const offered = typesOf(useDefs(), { classes: ['request'] });
  const [isTyped] = useState(offered.length > 0);
  const isDefining = toDefine !== undefined;
  if (isTyped)
    return (
      <NewRecordRequest
        types={offered}
        initialType={isDefining ? kinds?.find(({ define }) => define)?.code : undefined}
        initialText={toDefine}
        onClose={onClose}
      />
    );
  return (
    <NewRequest
      types={types ?? []}
      initialType={isDefining ? types?.find((type) => type.startsWith('درخواست تعریف')) : undefined}
      initialText={toDefine}
      onClose={onClose}
    />
  );
}
