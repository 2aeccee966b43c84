import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { whileItLasts } from '@/core/client';
import { fetchOnce } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { Customer } from '@/customers/Customer';
import { customerPath } from '@/customers/customerPath';
import { type SentCustomer, wholeCustomer } from '@/customers/wholeCustomer';
import type { CustomerRef } from '@/services/customers';
import type { GradingAnswer, GradingRow } from './GradingRow';

/** A doctor's page as a row of the list. A round would take grades for other lines for this rep's, so they stay out. */
export function rowOf(id: CustomerRef, { c, grades }: Customer, products: readonly string[]): GradingRow {
  const own = <Value>(all: Record<string, Value> | null | undefined) =>
    Object.fromEntries(Object.entries(all ?? {}).filter(([product]) => products.includes(product)));
  return {
    id,
    title: c.title,
    specialty: c.specialty_fa,
    rank: c.rank,
    kol: c.kol,
    grades: own(grades),
    ranks: own(c.ranks),
  };
}

const FRESH_MS = 15_000;

/**
 * Opens the doctor whom the address names, once for each address. Who isn't on the list is fetched first. `stop` ends that:
 * the user has gone on to another doctor.
 */
export function useNamedDoctor(
  named: CustomerRef | undefined,
  answer: GradingAnswer | undefined,
  open: (row: GradingRow) => void,
) {
  const toast = useToast();
  const navigation = useNavigation();
  const handled = useRef<CustomerRef>(undefined);
  const wanted = useRef<CustomerRef>(undefined);
  const [isFetching, setFetching] = useState(false);

  const stop = () => {
    wanted.current = undefined;
    setFetching(false);
  };

  const fetch = async (ref: CustomerRef, products: readonly string[]) => {
    wanted.current = ref;
    setFetching(true);
    const path = customerPath({ ctype: 'doctor', id: ref.replace('doctor:', '') });
    try {
      const customer = await whileItLasts(fetchOnce<SentCustomer>(path, {}, FRESH_MS));
      // a sheet would cover whatever page is in front by now
      if (wanted.current === ref && navigation.isFocused())
        open(rowOf(ref, wholeCustomer(customer), products));
    } catch (error) {
      if (wanted.current === ref) toast(errorText(error), 'red');
    }
    if (wanted.current === ref) stop();
  };

  const handle = useEffectEvent(() => {
    if (!named || !answer || named === handled.current) return;
    handled.current = named;
    const row = answer.rows.find(({ id }) => id === named);
    if (row) open(row);
    else if (/^doctor:\d+$/.test(named)) void fetch(named, answer.products);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it looks again whenever one of them changes
  useEffect(() => handle(), [named, answer]);

  return { isFetching, stop };
}
