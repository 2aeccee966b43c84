import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { path } from '@/core/client';
import { Segmented } from '@/core/controls';
import { useWide } from '@/core/data';
import { Columns, Screen } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { useSheetFor } from '@/core/sheets';
import { QueryView } from '@/core/status';
import { FollowupSheet, type FollowupTask } from '@/customers/followups';
import { useUser } from '@/services/session';
import { ResetPasswordSheet } from '../passwords';
import { EditRepSheet } from './EditRepSheet';
import { OpenFollowups } from './OpenFollowups';
import { Overdue } from './Overdue';
import { Performance } from './Performance';
import { Recent } from './Recent';
import { Links, RepHead } from './RepHead';
import { RepRules } from './RepRules';
import { usePlanNext } from './usePlanNext';
import { type SentRepPageData, wholePage } from './wholePage';

type Section = 'perf' | 'overdue' | 'visits' | 'fus' | 'rules';

/** One rep, for those who lead him. */
export function RepScreen() {
  const { rid } = useLocalSearchParams<{ rid?: string }>();
  const read = useApi<SentRepPageData>(rid ? path('admin', 'reps', rid) : null);
  const admin = useUser().role === 'admin';
  const [section, setSection] = useState<Section>('perf');
  const [sheet, setSheet] = useState<'edit' | 'password'>();
  const task = useSheetFor<FollowupTask>();
  const close = () => setSheet(undefined);
  const edit = () => {
    setSheet('edit');
    void read.refetchStale();
  };

  const data = read.data && wholePage(read.data);
  const planNext = usePlanNext(data);
  const isWide = useWide();
  return (
    <Screen title={data?.r.name || 'مدرپ'} refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(answer) => {
          const page = wholePage(answer);
          const { r } = page;
          const fus = rows(page.fus);
          const parts = {
            perf: <Performance data={page} />,
            overdue: <Overdue data={page} planNext={planNext} />,
            visits: <Recent data={page} />,
            fus: <OpenFollowups tasks={fus} onOpen={task.open} />,
            rules: <RepRules id={String(r.id)} name={r.name} />,
          } satisfies Record<Section, unknown>;
          return (
            <>
              <RepHead
                r={r}
                manager={rows(page.managers).find(({ id }) => String(id) === String(r.manager_id))?.name}
              />
              <Links r={r} onEdit={edit} onPassword={() => setSheet('password')} />
              {isWide ? (
                <>
                  {parts.perf}
                  <Columns>
                    {parts.overdue}
                    {parts.visits}
                    {parts.fus}
                  </Columns>
                  {parts.rules}
                </>
              ) : (
                <>
                  <Segmented
                    value={section}
                    onChange={setSection}
                    options={[
                      { id: 'perf', label: 'عملکرد' },
                      { id: 'overdue', label: 'عقب‌افتاده', n: page.overdue },
                      { id: 'visits', label: 'ویزیت‌ها' },
                      { id: 'fus', label: 'پیگیری‌ها', n: fus.length },
                      { id: 'rules', label: 'قواعد' },
                    ]}
                  />
                  {parts[section]}
                </>
              )}
            </>
          );
        }}
      </QueryView>
      {data && (
        <>
          <EditRepSheet
            open={sheet === 'edit'}
            onClose={close}
            rep={data.r}
            admin={admin}
            managers={rows(data.managers)}
            lines={rows(data.lines)}
          />
          <ResetPasswordSheet open={sheet === 'password'} onClose={close} rep={data.r} />
        </>
      )}
      {task.item && <FollowupSheet f={task.item} open={task.isOpen} onClose={task.close} />}
    </Screen>
  );
}
