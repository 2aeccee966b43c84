import { useState } from 'react';
import { Button } from '@/core/controls';
import { Row, Screen } from '@/core/layout';
import { rows, shownData, useApi, useMe } from '@/core/reads';
import { useOpening } from '@/core/sheets';
import { QueryView } from '@/core/status';
import { T } from '@/core/text';
import { useUser } from '@/services/session';
import type { DelegationsPage } from './Delegation';
import { Held, Made } from './Delegations';
import { NewDelegationSheet } from './NewDelegationSheet';

/** Oversight work that was handed over, and the form that hands over more. */
export function DelegationsScreen() {
  const page = useApi<DelegationsPage>('/delegations');
  const user = useUser();
  const { id, role } = useMe().data?.user ?? user;
  const isRep = role === 'rep';
  const [isNew, setNew] = useState(false);
  const data = shownData(page);
  const open = isNew && data !== undefined;
  const { count } = useOpening(open);
  return (
    <Screen refreshing={page.isRefetching} onRefresh={page.refetch}>
      {!isRep && (
        <>
          <T v="small" muted>
            کار‌های نظارتی (تأیید‌ها، انطباق، دابل ویزیت و ارزیابی) را برای همه یا بخشی از تیم به دیگری بسپارید،
            مثلاً در مرخصی؛ هر تصمیم او «به نیابت از» شما ثبت می‌شود.
          </T>
          <Row>
            <Button kind="primary" icon="plus" title="واگذاری تازه" onPress={() => setNew(true)} />
          </Row>
        </>
      )}
      <QueryView q={page}>
        {({ made, held }) => (
          <>
            {!isRep && <Made rows={rows(made)} meId={String(id)} isAdmin={role === 'admin'} />}
            <Held rows={rows(held)} isRep={isRep} />
          </>
        )}
      </QueryView>
      {count > 0 && data && (
        <NewDelegationSheet key={count} open={open} onClose={() => setNew(false)} page={data} />
      )}
    </Screen>
  );
}
