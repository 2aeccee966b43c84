import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Card, CardHeader, Columns, Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { type MeSummary, rows, useApi, useMe, useRefetchOnFocus } from '@/core/reads';
import { Badge, Banner, Empty, QueryView } from '@/core/status';
import { Icon, type IconName, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { type DelegationsPage, isLive } from './Delegation';
import { DelegationCard } from './DelegationCard';

interface OversightTask {
  /** Of `caps`. */
  task: string;
  href: Href;
  icon: IconName;
  title: string;
  line: (reps: string) => string;
  waiting?: 'pending_n' | 'compliance_n';
}

const TASKS: OversightTask[] = [
  {
    task: 'approvals',
    href: '/oversight/approvals',
    icon: 'clipboard-check-outline',
    title: 'صف تأیید',
    line: (n) => `ویزیت‌ها، برنامه‌ها، انتخاب پزشکان دوره و درخواست‌های ${n} مدرپ`,
    waiting: 'pending_n',
  },
  {
    task: 'compliance',
    href: '/oversight/compliance',
    icon: 'shield-check-outline',
    title: 'بررسی انطباق',
    line: (n) => `یافته‌های انطباق ویزیت‌های ${n} مدرپ`,
    waiting: 'compliance_n',
  },
  {
    task: 'approvals',
    href: '/oversight/auto',
    icon: 'robot-outline',
    title: 'تصمیم‌های خودکار',
    line: (n) => `آنچه قواعد برای ${n} مدرپ پذیرفته‌اند؛ برگرداندن و بررسی نمونه‌ها`,
  },
  {
    task: 'team',
    href: '/bi?view=team',
    icon: 'chart-box-outline',
    title: 'داشبورد تیم',
    line: (n) => `عملکرد، ویزیت‌ها و ارزیابی‌های ${n} مدرپ`,
  },
  {
    task: 'coaching',
    href: '/coaching',
    icon: 'account-supervisor-outline',
    title: 'دابل ویزیت و ارزیابی',
    line: (n) => `همراهی و ارزیابی ${n} مدرپ`,
  },
];

/** Where somebody begins who looks after work for a manager. */
export function OversightScreen() {
  const me = useMe();
  const page = useApi<DelegationsPage>('/delegations');
  // work that was taken back goes; `KeepFresh` leaves alone what has a `staleTime`
  useRefetchOnFocus(me.refetchStale);
  return (
    <Screen
      refreshing={me.isRefetching || page.isRefetching}
      onRefresh={() => Promise.all([me.refetch(), page.refetch()])}
    >
      <QueryView q={me}>{(summary) => <Tasks of={summary} />}</QueryView>
      <CardHeader title="کار‌های سپرده به من" href="/delegations" />
      <QueryView q={page}>
        {({ held }) => {
          const live = rows(held).filter(isLive);
          if (live.length === 0) return <Nothing icon="account-switch-outline" text="واگذاری فعالی نیست." />;
          return (
            <Columns>
              {live.map((d) => (
                <DelegationCard key={d.id} d={d} side="held" />
              ))}
            </Columns>
          );
        }}
      </QueryView>
    </Screen>
  );
}

const Nothing = (props: { icon: IconName; text: string }) => (
  <Card>
    <Empty {...props} />
  </Card>
);

function Tasks({ of }: { of: MeSummary }) {
  const repsOf = ({ task }: OversightTask) => of.caps?.[task] ?? 0;
  const active = TASKS.filter((one) => repsOf(one) > 0);
  if (active.length === 0)
    return <Nothing icon="binoculars" text="اکنون کار نظارتی فعالی به شما سپرده نشده است." />;
  return (
    <>
      <Banner icon="account-switch-outline">
        مدیر این کار‌ها را به شما سپرده است؛ هر تصمیم شما «به نیابت از» او ثبت می‌شود.
      </Banner>
      <Columns min={260}>
        {active.map((one) => (
          <TaskTile
            key={one.title}
            t={one}
            n={repsOf(one)}
            badge={one.waiting ? (of[one.waiting] ?? 0) : 0}
          />
        ))}
      </Columns>
    </>
  );
}

function TaskTile({ t, n, badge }: { t: OversightTask; n: number; badge: number }) {
  const { c } = useTheme();
  return (
    <Press
      role="link"
      onPress={() => openPage(t.href)}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: c.surface, borderColor: c.line },
        pressed && styles.pressed,
      ]}
    >
      <View style={[styles.disc, { backgroundColor: c.blueSoft }]}>
        <Icon name={t.icon} color={c.blue} />
      </View>
      <View style={styles.texts}>
        <T v="title">{t.title}</T>
        <T v="small" muted>
          {t.line(fa(n))}
        </T>
      </View>
      {badge > 0 && <Badge tone="amber" label={fa(badge)} />}
      <Icon name="chevron-left" size={18} />
    </Press>
  );
}

const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    minHeight: 84,
    padding: space.s4,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  pressed: { opacity: 0.7 },
  disc: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
});
