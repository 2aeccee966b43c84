import { useLocalSearchParams } from 'expo-router';
import { useMemo } from 'react';
import type { BiParams } from './keys';
import { firstValues } from './params';

/** What the address of the screen carries: the same object until it really changes, or every tap draws all charts. */
export function useBiParams(): BiParams {
  const text = JSON.stringify(firstValues(useLocalSearchParams()));
  return useMemo(() => JSON.parse(text), [text]);
}
