import { View } from 'react-native';
import { path } from '@/core/client';
import { Button } from '@/core/controls';
import { Card, CardHeader, Row, Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { rows, useApi } from '@/core/reads';
import { useSheetFor } from '@/core/sheets';
import { Banner, Empty, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { ProductLine } from '../ProductLine';
import { ResetPasswordSheet } from '../passwords';
import { LineRow } from './LineRow';
import { EditLineSheet, NewLineSheet } from './LineSheets';
import type { LinesData, ManagerRecord, OrgData } from './LinesData';
import { ManagerLinesSheet } from './ManagerLinesSheet';
import { ManagersCard } from './ManagersCard';
import { MergeSheet } from './MergeSheet';
import { NewManagerSheet } from './NewManagerSheet';
import { quoted } from './quoted';
import { type Switches, useSwitches } from './useSwitches';

/** A row of a list as it was read last; itself once it is gone. */
const latest = <Item extends { id: number | string }>(
  item: Item,
  all: readonly Item[] | null | undefined,
): Item => rows(all).find(({ id }) => id === item.id) ?? item;

/** The product lines and those who lead them, for admins. */
export function LinesScreen() {
  const lines = useApi<LinesData>('/admin/lines');
  const org = useApi<OrgData>('/admin/org');
  const refetch = () => Promise.all([lines.refetch(), org.refetch()]);
  const switches = useSwitches();
  const newLine = useSheetFor<null>();
  const edit = useSheetFor<ProductLine>();
  const merge = useSheetFor<ProductLine>();
  const newManager = useSheetFor<null>();
  const managerLines = useSheetFor<ManagerRecord>();
  const password = useSheetFor<ManagerRecord>();

  // each writes the whole of what a colleague may have changed meanwhile
  const openLines = (manager: ManagerRecord) => {
    managerLines.open(manager);
    void org.refetchStale();
  };
  const openNames = (line: ProductLine) => {
    edit.open(line);
    void lines.refetchStale();
  };

  const units = rows(lines.data?.units);
  const orgLines = rows(org.data?.lines);
  const noManager = rows(org.data?.no_manager);
  return (
    <Screen refreshing={lines.isRefetching} onRefresh={refetch}>
      <T v="small" muted>
        لاین هر مدرپ از پرونده او می‌آید. قواعد خودکار هر لاین برای همه مدرپ‌های آن به کار می‌رود؛ دو نام برای یک
        لاین یعنی دو دسته قاعده، پس آنها را ادغام کنید.
      </T>
      <QueryView q={lines}>
        {(data) => (
          <>
            <Warnings data={data} />
            {org.data && (
              <ManagersCard
                org={org.data}
                switches={switches}
                onNew={() => newManager.open(null)}
                onLines={openLines}
                onPassword={password.open}
              />
            )}
            {noManager.length > 0 && (
              <Banner tone="amber" icon="account-question-outline">
                {`این لاین‌ها مدیری ندارند: ${quoted(noManager)}`}
              </Banner>
            )}
            <LinesCard
              data={data}
              org={orgLines}
              switches={switches}
              onNew={() => newLine.open(null)}
              onEdit={openNames}
              onMerge={merge.open}
            />
          </>
        )}
      </QueryView>
      <NewLineSheet open={newLine.isOpen} onClose={newLine.close} units={units} />
      {edit.item && (
        <EditLineSheet
          open={edit.isOpen}
          onClose={edit.close}
          line={latest(edit.item, lines.data?.lines)}
          units={units}
        />
      )}
      {merge.item && (
        <MergeSheet
          open={merge.isOpen}
          onClose={merge.close}
          line={merge.item}
          lines={rows(lines.data?.lines)}
        />
      )}
      <NewManagerSheet open={newManager.isOpen} onClose={newManager.close} lines={orgLines} />
      {managerLines.item && (
        <ManagerLinesSheet
          open={managerLines.isOpen}
          onClose={managerLines.close}
          manager={latest(managerLines.item, org.data?.managers)}
          lines={orgLines}
        />
      )}
      {password.item && (
        <ResetPasswordSheet
          open={password.isOpen}
          onClose={password.close}
          rep={password.item}
          path={path('admin', 'managers', password.item.id, 'password')}
        />
      )}
    </Screen>
  );
}

function Warnings({ data }: { data: LinesData }) {
  const similar = rows(data.similar).filter((group) => rows(group).length > 0);
  return (
    <>
      {similar.length > 0 && (
        <Banner tone="amber" icon="call-merge">
          {`این نام‌ها شبیه‌اند؛ اگر یک لاین‌اند ادغام کنید: ${similar.map((group) => quoted(rows(group), ' و ')).join('؛ ')}`}
        </Banner>
      )}
      {!!data.products_warning && (
        <Banner tone="amber" icon="package-variant-closed">
          <View style={{ flex: 1, gap: space.s2 }}>
            <T>{data.products_warning}</T>
            <Row>
              <Button
                small
                icon="tune-variant"
                title="قواعد گرید"
                onPress={() => openPage('/admin/grade-rules')}
              />
            </Row>
          </View>
        </Banner>
      )}
    </>
  );
}

interface LinesCardProps {
  data: LinesData;
  org: readonly ProductLine[];
  switches: Switches;
  onNew: () => void;
  onEdit: (line: ProductLine) => void;
  onMerge: (line: ProductLine) => void;
}

function LinesCard({ data, org, switches, onNew, onEdit, onMerge }: LinesCardProps) {
  const lines = rows(data.lines);
  const similar = rows(data.similar).flatMap((group) => rows(group));
  return (
    <Card>
      <CardHeader
        title="لاین‌ها"
        n={lines.length}
        end={<Button small icon="plus" title="لاین تازه" onPress={onNew} />}
      />
      {lines.length === 0 && <Empty text="لاینی تعریف نشده است؛ لاین‌ها از پرونده مدرپ‌ها ساخته می‌شوند." />}
      <View>
        {lines.map((line, at) => {
          const own = org.find(({ id }) => String(id) === String(line.id));
          return (
            <LineRow
              key={line.id}
              line={line}
              org={own}
              isSimilar={similar.includes(line.name)}
              last={at === lines.length - 1}
              canMerge={lines.length > 1}
              busy={!!own && switches.isChangingLine(own)}
              onEdit={() => onEdit(line)}
              onMerge={() => onMerge(line)}
              onActivate={() => own && switches.line(own)}
            />
          );
        })}
      </View>
    </Card>
  );
}
