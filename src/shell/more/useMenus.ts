import { useMe } from '@/core/reads';
import { useUser } from '@/services/session';
import { adminMenu } from './adminMenu';
import { repMenu } from './repMenu';

/** For managers and admins. */
export const useAdminMenu = () => adminMenu(useUser().role, useMe().data);

/** For reps, and for managers in rep mode. */
export const useRepMenu = () => repMenu(useMe().data?.caps);
