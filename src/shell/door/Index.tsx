import { router } from 'expo-router';
import { useEffect } from 'react';
import { useIsMoving } from '@/services/session';
import { useHomeAddress } from '@/shell/navigation/useHomeAddress';

/** The start page: sends everyone to the area of the role. */
export function Index() {
  const home = useHomeAddress();
  const moving = useIsMoving();
  useEffect(() => {
    if (!moving) router.replace(home);
  }, [home, moving]);
  return null;
}
