import { useApi, useNoNet } from '@/core/reads';
import { useKeptLists } from '@/services/customers/kept/lists';
import { useUser } from '@/services/session';
import { type CustomerFilterChoices, keptChoices } from './keptChoices';

/** Without a connection they come from the lists on the phone. */
export function useCustomerFilters(): CustomerFilterChoices | undefined {
  const read = useApi<CustomerFilterChoices>('/customers/filters', {}, { staleTime: Infinity });
  const { id } = useUser();
  const lists = useKeptLists(useNoNet(read) ? id : null);
  return lists ? keptChoices(lists) : read.data;
}
