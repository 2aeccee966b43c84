import type { ReactNode } from 'react';
import { View } from 'react-native';
import { fa } from '@/core/format';
import { Card, ListRow, Row } from '@/core/layout';
import { figure } from '@/core/reads';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { NavGroup, NavItem } from './NavItem';

interface MenuCardProps {
  title: string;
  /** Rows. */
  children: ReactNode;
  /** Stands below the rows. */
  footer?: ReactNode;
}

export function MenuCard({ title, children, footer }: MenuCardProps) {
  return (
    <Card>
      <T v="label" muted role="heading">
        {title}
      </T>
      <View>{children}</View>
      {footer}
    </Card>
  );
}

interface MenuRowProps {
  item: NavItem;
  last?: boolean;
}

export function MenuRow({ item: { href, icon, label, sub, badge }, last }: MenuRowProps) {
  const { c } = useTheme();
  return (
    <ListRow
      href={href}
      start={<Icon name={icon} size={22} color={c.blue} />}
      title={label}
      meta={sub}
      end={
        !!figure(badge) && (
          <Row>
            <Badge tone="red" label={fa(badge)} />
            <Icon name="chevron-left" size={18} />
          </Row>
        )
      }
      last={last}
    />
  );
}

export function GroupCard({ title, items }: NavGroup) {
  return (
    <MenuCard title={title}>
      {items.map((item) => (
        <MenuRow key={item.label} item={item} last={item === items.at(-1)} />
      ))}
    </MenuCard>
  );
}
