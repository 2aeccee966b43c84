import { Columns, Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { AppearanceCard } from './AppearanceCard';
import { DetailsCard } from './DetailsCard';
import { DevicesCard } from './DevicesCard';
import { SignIn } from './SignIn';
import { SignOutButton } from './SignOutButton';
import type { Device, Profile } from './types';

export function ProfileScreen({ signOut }: { signOut: () => Promise<void> }) {
  const profile = useApi<Profile>('/profile');
  const devices = useApi<Device[]>('/auth/tokens');
  return (
    <Screen
      refreshing={profile.isRefetching || devices.isRefetching}
      onRefresh={() => Promise.all([profile.refetch(), devices.refetch()])}
    >
      <Columns>
        <DetailsCard profile={profile} />
        <AppearanceCard />
      </Columns>
      <SignIn phone={profile.data && (profile.data.user.phone ?? '')} />
      <DevicesCard devices={devices} />
      <SignOutButton title="خروج از حساب" signOut={signOut} />
    </Screen>
  );
}
