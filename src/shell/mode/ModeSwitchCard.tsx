import { Card, ListRow } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { useAuth } from '@/services/session';

const ENTRIES = {
  manager: {
    to: 'rep',
    icon: 'bag-personal-outline',
    label: 'رفتن به حالت مدرپ',
    note: 'برنامه، ویزیت و رویداد‌های خودتان، مانند یک مدرپ',
  },
  rep: {
    to: 'manager',
    icon: 'view-dashboard-outline',
    label: 'برگشت به پنل مدیر',
    note: 'اکنون در حالت مدرپ هستید؛ پنل مدیریت تیم',
  },
} as const;

/** Takes a manager who also does field work from one mode to the other. */
export function ModeSwitchCard() {
  const { c } = useTheme();
  const { canSwitch, mode, switchMode } = useAuth();
  if (!canSwitch) return null;
  const { to, icon, label, note } = ENTRIES[mode];
  return (
    <Card>
      <T v="label" muted>
        کار میدانی
      </T>
      <ListRow
        last
        start={<Icon name={icon} size={22} color={c.blue} />}
        title={label}
        meta={note}
        onPress={() => switchMode(to)}
      />
    </Card>
  );
}
