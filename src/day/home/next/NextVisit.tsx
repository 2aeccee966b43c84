import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, hm } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { PlanCustomer, PlanEntry } from '@/day/PlanEntry';
import { useBeingCancelled } from '@/day/plans';
import { useOpenInMaps } from '@/services/map-apps';
import { customerLine } from '../customerLine';
import { visitHref } from '../visitHref';

interface NextVisitProps {
  item: PlanEntry;
  customer: PlanCustomer;
  today: string;
  /** Around the button that starts it. */
  start: Ref<View>;
}

export function NextVisit({ item, customer, today, start }: NextVisitProps) {
  const { c } = useTheme();
  const openInMaps = useOpenInMaps();
  const isBeingCancelled = useBeingCancelled(item.id);
  const { label, time } = item;
  const { lat, lng, ctype, id } = customer;
  const line = customerLine(item);
  const where = fa(customer.address || customer.city);
  const href = visitHref(item);
  return (
    <>
      <Row gap={space.s4} style={styles.head}>
        {!!time && (
          <View style={styles.time}>
            <T v="num" color={c.blue}>
              {hm(time)}
            </T>
            <Row gap={space.s1}>
              <Icon name="lock-outline" size={12} />
              <T v="xs" muted>
                ساعت قرار
              </T>
            </Row>
          </View>
        )}
        <View style={styles.texts}>
          <Press role="link" hitSlop={10} onPress={() => openPage(`/customer/${ctype}/${id}`)}>
            <T v="title">{label}</T>
          </Press>
          {line ? <T muted>{line}</T> : null}
          {where ? (
            <T v="small" muted numberOfLines={2}>
              {where}
            </T>
          ) : null}
        </View>
      </Row>
      <Row wrap>
        <Wide ref={start}>
          <Button
            kind="primary"
            icon="plus"
            title="شروع ویزیت"
            disabled={isBeingCancelled}
            onPress={() => openPage(href)}
          />
        </Wide>
        <Wide>
          <Button
            icon="microphone"
            title="ضبط گزارش"
            disabled={isBeingCancelled}
            onPress={() => openPage(`${href}&record=1`)}
          />
        </Wide>
        {lat != null && lng != null && (
          <Wide>
            <Button
              icon="navigation-variant"
              title="مسیریابی"
              onPress={() => openInMaps({ lat, lng, label })}
            />
          </Wide>
        )}
        <Wide>
          <Button icon="map-marker-path" title="مسیر روز" onPress={() => openPage(`/map?d=${today}`)} />
        </Wide>
      </Row>
    </>
  );
}

/** A button takes what its line has left, and the next line where its words don't fit. */
const Wide = ({ children, ref }: { children: ReactNode; ref?: Ref<View> }) => (
  <View ref={ref} style={styles.wide}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  head: { alignItems: 'flex-start' },
  wide: { flexGrow: 1 },
  time: { alignItems: 'center' },
  texts: { flex: 1, gap: 2 },
});
