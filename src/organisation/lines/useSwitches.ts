import { api, path } from '@/core/client';
import { type DoneReply, useCertain } from '@/core/done';
import { useConfirm } from '@/core/prompts';
import { rows, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { ORG_CHANGED, type ProductLine } from '../ProductLine';
import type { ManagerRecord, OrgData } from './LinesData';
import { fieldWorkQuestion, lineQuestion, managerQuestion } from './questions';

interface Switch {
  method: 'post' | 'patch';
  address: string;
  body: { active: boolean } | { field_work: boolean };
  /** It stands so on the server. */
  isMade: (org: OrgData) => boolean;
}

const ofLine = ({ id, active }: ProductLine): Switch => ({
  method: 'post',
  address: path('admin', 'lines', id, 'active'),
  body: { active: !active },
  isMade: ({ lines }) => rows(lines).some((one) => one.id === id && one.active === !active),
});
const ofManager = ({ id }: ManagerRecord, body: Switch['body']): Switch => ({
  method: 'patch',
  address: path('admin', 'managers', id),
  body,
  isMade: ({ managers }) =>
    rows(managers).some(
      (one) =>
        one.id === id &&
        ('active' in body ? one.active === body.active : !!one.field_work === body.field_work),
    ),
});

/** What is switched on and off with one tap. Each stays busy until the page shows what became of it. */
export function useSwitches() {
  const toast = useToast();
  const confirm = useConfirm();
  const certain = useCertain<OrgData>('/admin/org');
  const send = ({ method, address, body, isMade }: Switch) =>
    certain({ change: () => api[method]<DoneReply>(address, body), isMade });
  const change = useAction(send, {
    invalidate: ORG_CHANGED,
    untilRead: true,
    onSuccess: ({ message }) => toast(message),
  });
  const isChanging = (address: string) => change.pending.some((one) => one.address === address);
  const ask = async (question: Parameters<typeof confirm>, input: Switch) => {
    if (isChanging(input.address) || !(await confirm(...question))) return;
    change.mutate(input, { onError: (error) => toast(errorText(error), 'red') });
  };

  return {
    isChangingLine: ({ id }: ProductLine) => isChanging(path('admin', 'lines', id, 'active')),
    isChangingManager: ({ id }: ManagerRecord) => isChanging(path('admin', 'managers', id)),
    line: (line: ProductLine) => ask(lineQuestion(line), ofLine(line)),
    manager: (one: ManagerRecord) => ask(managerQuestion(one), ofManager(one, { active: !one.active })),
    fieldWork: (one: ManagerRecord) =>
      ask(fieldWorkQuestion(one), ofManager(one, { field_work: !one.field_work })),
  };
}

export type Switches = ReturnType<typeof useSwitches>;
