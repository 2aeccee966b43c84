import { api } from '@/core/client';
import { useSafeRetry } from '@/core/done';
import { lastRead, rows, useAction } from '@/core/reads';
import type { ListedType, TypeCatalogue } from '../TypeCatalogue';
import { TYPE_PATHS } from '../typePath';

interface NewType {
  template: string;
  name: string;
}

interface Made {
  message: string;
  /** None when only the list tells that the type was made. */
  code?: string;
}

const draftsOf = (answer: TypeCatalogue | undefined, name: string): ListedType[] =>
  rows(answer?.types).filter((type) => type.status === 'draft' && type.name === name);

/** Makes a type once, also when the answer is lost. `onMade` hears its code, as far as that is known. */
export function useNewType(onMade: (message: string, code: string | undefined) => void) {
  const make = useSafeRetry((body: NewType): Promise<Made> => api.post<Made>('/admin/types', body), {
    where: 'فهرست انواع',
    path: '/admin/types',
    count: (answer: TypeCatalogue, { name }) => draftsOf(answer, name).length,
  });
  return useAction(make, {
    invalidate: TYPE_PATHS,
    refreshWhenUnsure: true,
    onSuccess: (reply, { name }) => {
      if (!reply) return;
      const code = 'code' in reply ? reply.code : undefined;
      onMade(reply.message, code ?? draftsOf(lastRead('/admin/types'), name).at(-1)?.code);
    },
  });
}
