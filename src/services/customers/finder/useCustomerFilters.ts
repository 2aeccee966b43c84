import { useEffect, useState } from 'react';
import { useApi, useNoNet } from '@/core/reads';
import { useKeptLists } from '@/services/customers/kept/lists';
import { useUser } from '@/services/session';
import { type CustomerFilterChoices, keptChoices } from './keptChoices';

/** Without a connection they come from the lists on the phone. */
export function useCustomerFilters(): CustomerFilterChoices | undefined {
  const read = useApi<CustomerFilterChoices>('/customers/filters', {}, { staleTime: Infinity });
  const { id } = useUser();
  const lists = useKeptLists(useNoNet(read) ? id : null);
  const [counted, setCounted] = useState<{ user: string; choices: CustomerFilterChoices }>();
  useEffect(() => {
    if (!lists) return;
    let isWanted = true;
    void keptChoices(lists).then((choices) => isWanted && setCounted({ user: lists.user, choices }));
    return () => {
      isWanted = false;
    };
  }, [lists]);
  if (!lists) return read.data;
  return counted?.user === lists.user ? counted.choices : undefined;
}
