import { Columns, Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { RemindersCard } from '@/services/reminders';
import { useUser } from '@/services/session';
import { useSignOut } from '@/shell/door/useSignOut';
import { ModeMark } from '@/shell/mode/ModeMark';
import { ModeSwitchCard } from '@/shell/mode/ModeSwitchCard';
import { SignOutButton } from '@/shell/profile/SignOutButton';
import { AppVersionRow } from './AppVersionRow';
import { GroupCard, MenuCard } from './MenuCard';
import { PersonCard } from './PersonCard';
import { useRepMenu } from './useMenus';
import { VideoGuideRow } from './VideoGuideRow';

/** The pages of a rep that have no tab of their own. */
export function MoreScreen() {
  const signOut = useSignOut();
  return (
    <Screen inTab>
      <Columns>
        <OwnCards />
        <Menu />
      </Columns>
      <SignOutButton title="خروج از حساب" signOut={signOut} />
    </Screen>
  );
}

const OwnCards = () => (
  <>
    <RepCard />
    <ModeSwitchCard />
    <RemindersCard />
  </>
);

function Menu() {
  const menu = useRepMenu();
  return (
    <>
      {menu.map((group) => (
        <GroupCard key={group.title} {...group} />
      ))}
      <MenuCard title="راهنما">
        <VideoGuideRow />
        <AppVersionRow last />
      </MenuCard>
    </>
  );
}

function RepCard() {
  const { c } = useTheme();
  const { name, area, region, line } = useUser();
  return (
    <Press
      role="link"
      onPress={() => openPage('/profile')}
      style={({ pressed }) => pressed && { opacity: 0.7 }}
    >
      <PersonCard
        mark={<Icon name="account" size={28} color={c.blue} />}
        name={name}
        about={[area, region].filter(Boolean).join(' · ') || '—'}
        end={<Icon name="chevron-left" />}
      >
        {line && (
          <T v="xs" muted ltr>
            {line}
          </T>
        )}
        <ModeMark />
      </PersonCard>
    </Press>
  );
}
