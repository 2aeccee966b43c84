import { router } from 'expo-router';
import { useEffect } from 'react';
import { useIsMoving } from '@/services/session';
import { useHome } from '@/shell/navigation/useHome';

/** The start page: sends everyone to the area of the role. */
export function Index() {
  const home = useHome();
  const moving = useIsMoving();
  useEffect(() => {
    if (!moving) router.replace(home);
  }, [home, moving]);
  return null;
}
