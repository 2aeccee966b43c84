import { Columns, Screen } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { useMe } from '@/core/reads';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { useAuth, useUser } from '@/services/session';
import { signOutQuestion } from '@/shell/door/signOutQuestion';
import { ModeSwitchCard } from '@/shell/mode/ModeSwitchCard';
import { SignOutButton } from '@/shell/profile/SignOutButton';
import { AppVersionRow } from './AppVersionRow';
import { GroupCard, MenuCard, MenuRow } from './MenuCard';
import type { NavItem } from './NavItem';
import { PersonCard } from './PersonCard';
import { useAdminMenu } from './useMenus';
import { VideoGuideRow } from './VideoGuideRow';

const PROFILE: NavItem = {
  href: '/profile',
  icon: 'account-circle-outline',
  label: 'حساب و تنظیمات',
  sub: 'مشخصات، دستگاه‌ها و ظاهر روشن یا تیره',
};

const PASSWORD: NavItem = {
  href: '/profile?pw=1',
  icon: 'lock-reset',
  label: 'تغییر رمز عبور',
  sub: 'رمز تازه؛ دستگاه‌های دیگر خارج می‌شوند',
};

/** The pages of a manager or an admin that have no tab of their own. */
export function AdminMoreScreen() {
  const { c } = useTheme();
  const session = useUser();
  const me = useMe();
  const menu = useAdminMenu();
  const { name, role, area } = me.data?.user ?? session;
  return (
    <Screen inTab refreshing={me.isRefetching} onRefresh={me.refetch}>
      <PersonCard
        mark={
          <T v="title" color={c.blue}>
            {name[0]}
          </T>
        }
        name={name}
        about={[role === 'admin' ? 'واحد برنامه‌ریزی' : 'مدیر', area].filter(Boolean).join(' | ')}
      />
      <ModeSwitchCard />
      <Columns min={300}>
        {menu.map((group) => (
          <GroupCard key={group.title} {...group} />
        ))}
        <AccountCard />
      </Columns>
    </Screen>
  );
}

function AccountCard() {
  const { logout } = useAuth();
  const confirm = useConfirm();
  const signOut = async () => {
    if (await confirm('خروج از حساب', signOutQuestion(0), 'خروج')) await logout();
  };
  return (
    <MenuCard title="حساب" footer={<SignOutButton title="خروج" signOut={signOut} />}>
      <VideoGuideRow />
      <MenuRow item={PROFILE} />
      <MenuRow item={PASSWORD} />
      <AppVersionRow last />
    </MenuCard>
  );
}
