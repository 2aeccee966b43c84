import { useSignOut } from '@/shell/door/useSignOut';
import { ProfileScreen } from './ProfileScreen';

export const Profile = () => <ProfileScreen signOut={useSignOut()} />;
