import { useState } from 'react';
import { type RecordType, typeDef, useDefs } from '../definitions';

/**
 * The type of an open form: its newest version, and the last there was once the company has given the type up. A form
 * stays until the user leaves it.
 */
export function useFormType(code: string | null | undefined): RecordType | undefined {
  const newest = typeDef(useDefs(), code);
  const [last, setLast] = useState(newest);
  if (newest && newest !== last) setLast(newest);
  return newest ?? (last?.code === code ? last : undefined);
}
