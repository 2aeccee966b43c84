import { StyleSheet, View } from 'react-native';
import { Button, Toggle, useOneAtATime } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { rows } from '@/core/reads';
import { Badge, Banner, Empty, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { ManagerRecord, OrgData } from './LinesData';
import { Pairs } from './Pairs';
import { quoted } from './quoted';
import type { Switches } from './useSwitches';

interface ManagersCardProps {
  org: OrgData;
  switches: Switches;
  onNew: () => void;
  onLines: (manager: ManagerRecord) => void;
  onPassword: (manager: ManagerRecord) => void;
}

/** Who leads whom. */
export function ManagersCard({ org, switches, onNew, onLines, onPassword }: ManagersCardProps) {
  const managers = rows(org.managers);
  const split = rows(org.split);
  return (
    <Card>
      <CardHeader
        title="مدیران"
        n={managers.length}
        end={<Button small icon="account-plus-outline" title="مدیر تازه" onPress={onNew} />}
      />
      <T v="xs" muted>
        هر مدیر مدرپ‌های مستقیم خود و همه مدرپ‌های لاین‌هایش را می‌بیند؛ محصولات، پیام‌ها، دوره‌ها و قواعد همان
        لاین‌ها با اوست. سرپرست یک واحد، مدیری است که همه لاین‌های آن واحد را دارد.
      </T>
      {split.length > 0 && (
        <Banner tone="amber" icon="call-split">
          {`مدرپ‌های این لاین‌ها زیر دو مدیرند و لاین به هیچ‌کدام سپرده نشد: ${quoted(split)}`}
        </Banner>
      )}
      {managers.length === 0 && <Empty text="مدیری تعریف نشده است." />}
      <View>
        {managers.map((manager, at) => (
          <Manager
            key={manager.id}
            manager={manager}
            switches={switches}
            onLines={() => onLines(manager)}
            onPassword={() => onPassword(manager)}
            last={at === managers.length - 1}
          />
        ))}
      </View>
    </Card>
  );
}

interface ManagerProps {
  manager: ManagerRecord;
  switches: Switches;
  onLines: () => void;
  onPassword: () => void;
  last: boolean;
}

function Manager({ manager, switches, onLines, onPassword, last }: ManagerProps) {
  const { c } = useTheme();
  const { name, username, active, reps, direct } = manager;
  const lines = rows(manager.lines);
  const own = direct !== reps ? ` (${fa(direct ?? 0)} مستقیم)` : '';
  return (
    <View
      style={[
        styles.manager,
        last ? styles.last : { borderBottomWidth: 1, borderBottomColor: c.line2 },
        !active && styles.inactive,
      ]}
    >
      <Row wrap>
        <T bold>{name}</T>
        {!!username && (
          <T v="xs" muted ltr>
            {username}
          </T>
        )}
        {!active && <Badge label="غیرفعال" />}
      </Row>
      <Row wrap gap={space.s1}>
        {lines.length === 0 && <Badge tone="amber" label="بدون لاین" />}
        {lines.map((line) => (
          <Badge key={line.id} tone="teal" ltr label={line.name} />
        ))}
        <Badge label={`${fa(reps ?? 0)} مدرپ${own}`} />
      </Row>
      <Pairs>
        <Button small kind="ghost" icon="sitemap-outline" title="لاین‌ها" onPress={onLines} />
        <Button small kind="ghost" icon="lock-reset" title="بازنشانی رمز" onPress={onPassword} />
        <Button
          small
          kind="ghost"
          icon={active ? 'account-off-outline' : 'account-check-outline'}
          title={active ? 'غیرفعال' : 'فعال'}
          busy={switches.isChangingManager(manager)}
          onPress={() => switches.manager(manager)}
        />
      </Pairs>
      {active && <FieldWork manager={manager} switches={switches} />}
    </View>
  );
}

/** Whether the manager also works as a rep. The switch turns once the server has done so. */
function FieldWork({ manager, switches }: Pick<ManagerProps, 'manager' | 'switches'>) {
  const [, once] = useOneAtATime();
  const isOn = !!manager.field_work;
  return (
    <Stale on={switches.isChangingManager(manager)} gap={space.s2}>
      <Toggle
        label="کار میدانی"
        hint={
          isOn
            ? 'این مدیر در «حالت مدرپ» کار مدرپ هم انجام می‌دهد.'
            : 'روشن: این مدیر کار مدرپ هم انجام می‌دهد («حالت مدرپ»).'
        }
        value={isOn}
        onChange={() => once(() => switches.fieldWork(manager))}
      />
      {isOn && (
        <Row wrap>
          {manager.field_line ? (
            <Badge tone="blue" label={`لاین مدرپ: ${manager.field_line}`} />
          ) : (
            <Badge tone="amber" label="لاین مدرپ تعیین نشده" />
          )}
          <Button
            small
            kind="ghost"
            icon="account-details-outline"
            title="اهداف، لاین و پزشکان"
            onPress={() => openPage({ pathname: '/admin/rep/[rid]', params: { rid: manager.id } })}
          />
        </Row>
      )}
    </Stale>
  );
}

const styles = StyleSheet.create({
  manager: { gap: space.s2, paddingVertical: space.s4 },
  last: { paddingBottom: 0 },
  inactive: { opacity: 0.6 },
});
