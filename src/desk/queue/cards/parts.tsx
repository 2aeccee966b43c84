import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { TextLink } from '@/core/controls';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { isOffered } from '@/desk/isOffered';
import { useUser } from '@/services/session';
import type { ItemOwner } from '../ApprovalsQueue';
import { repName } from './texts';

type Page = Extract<Href, string>;

interface PageLinkProps {
  label: string;
  href: Page;
}

/** Leads to the page where an item can be studied. Where that is closed to the user there is no link. */
export function PageLink({ label, href }: PageLinkProps) {
  if (!isOffered(useUser().role, href)) return null;
  return <TextLink label={`${label} ←`} onPress={() => openPage(href)} />;
}

/** One waiting item. */
export function ItemCard({ children }: { children: ReactNode }) {
  return <Card style={styles.card}>{children}</Card>;
}

interface HeadProps {
  title: string | null | undefined;
  href?: Page;
  /** Whose item it is, where that doesn't stand elsewhere. */
  of?: ItemOwner;
  /** Badges. */
  children?: ReactNode;
}

/** What a card is about, and whose it is. The bar goes with the name when that takes a line of its own. */
export function Head({ title, href, of, children }: HeadProps) {
  const { c } = useTheme();
  const text = title || '—';
  return (
    <Row wrap>
      {href ? (
        <Press role="link" hitSlop={10} onPress={() => openPage(href)} style={styles.title}>
          <T bold color={c.blue}>
            {text}
          </T>
        </Press>
      ) : (
        <T bold ltr={/^[A-Za-z]/.test(text)} style={styles.title}>
          {text}
        </T>
      )}
      {of && (
        <Row style={styles.title}>
          <T muted>|</T>
          <T muted style={styles.title}>
            {repName(of)}
          </T>
        </Row>
      )}
      {children}
    </Row>
  );
}

const styles = StyleSheet.create({ card: { gap: space.s2 }, title: { flexShrink: 1 } });
