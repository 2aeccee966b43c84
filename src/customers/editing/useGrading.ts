import { api, path } from '@/core/client';
import { type Action, readNewest, useAction } from '@/core/reads';
import { useToast } from '@/core/toast';
import type { CustomerRecord } from '../Customer';
import type { CustomerLine, GradeItem, GradesBody } from '../CustomerLine';
import { customerPath } from '../customerPath';
import { type SentCustomer, wholeCustomer } from '../wholeCustomer';

interface Reply {
  message: string;
}

interface Graded {
  line: CustomerLine;
  /** What is new about the line as it is by now. */
  itemsFor: (now: CustomerLine) => GradeItem[];
}

export type Grading = Action<Reply, Graded>;

const ALL_THERE = { message: 'این گرید‌ها پیش‌تر ثبت شده است.' };

/** Gives a doctor grades without a request: one line at a time. */
export function useGrading(doctor: CustomerRecord): Grading {
  const toast = useToast();
  const grade = async ({ line, itemsFor }: Graded) => {
    const { lines } = wholeCustomer(await readNewest<SentCustomer>(customerPath(doctor)));
    const items = itemsFor(lines?.find((one) => one.line === line.line) ?? line);
    if (!items.length) return ALL_THERE;
    const body: GradesBody = { line: line.line, items };
    return api.post<Reply>(path('customers', 'doctor', doctor.id, 'grades'), body);
  };
  return useAction(grade, {
    invalidate: ['/customers', '/rep/home', '/admin', '/calendar', '/period'],
    refreshWhenUnsure: true,
    onSuccess: ({ message }) => toast(message),
  });
}
