import type { Href } from 'expo-router';
import { View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, ltr } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { type IconName, T } from '@/core/text';
import { appLine } from './appLine';
import type { RepRecord } from './RepRecord';

/** Who the rep is, and which build of the app he runs. */
export function RepHead({ r, manager }: { r: RepRecord; manager: string | undefined }) {
  const app = appLine(r);
  const known = [r.area, r.line, manager].filter(Boolean).join(' · ');
  return (
    <View>
      <Row wrap>
        <T v="h1" role="heading">
          {r.name}
        </T>
        {!r.active && <Badge tone="red" label="غیرفعال" />}
        {r.role === 'manager' && <Badge tone="blue" label="مدیر با کار میدانی" />}
      </Row>
      <T v="small" muted>
        {[known && `${known} |`, ltr(fa(r.id))].filter(Boolean).join(' ')}
      </T>
      {app && (
        <T v="small" muted>
          {app}
        </T>
      )}
    </View>
  );
}

const PAGES: { title: string; icon: IconName; href: (rep: string) => Href }[] = [
  {
    title: 'تقویم',
    icon: 'calendar-month-outline',
    href: (rep) => ({ pathname: '/calendar', params: { rep } }),
  },
  { title: 'نقشه', icon: 'map-outline', href: (rep) => ({ pathname: '/map', params: { rep } }) },
  {
    title: 'ویزیت‌ها',
    icon: 'format-list-bulleted',
    href: (rep) => ({ pathname: '/visits', params: { rep } }),
  },
  {
    title: 'پرسش از دستیار درباره این مدرپ',
    icon: 'chat-question-outline',
    href: (rep) => ({ pathname: '/chat', params: { rep } }),
  },
];

interface LinksProps {
  r: RepRecord;
  onEdit: () => void;
  onPassword: () => void;
}

export const Links = ({ r, onEdit, onPassword }: LinksProps) => (
  <Row wrap>
    {r.active &&
      PAGES.map(({ title, icon, href }) => (
        <Button key={title} small icon={icon} title={title} onPress={() => openPage(href(String(r.id)))} />
      ))}
    <Button small kind="primary" icon="target" title="اهداف و تنظیمات" onPress={onEdit} />
    {r.role !== 'manager' && <Button small icon="lock-reset" title="بازنشانی رمز" onPress={onPassword} />}
  </Row>
);
