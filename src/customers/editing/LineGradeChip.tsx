import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa, ltr } from '@/core/format';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { Sheet } from '@/core/sheets';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { CustomerRecord } from '../Customer';
import { KOL } from './gradeChoices';

/** A doctor's grade in the viewer's line, with each product's grade behind it. */
export function LineGradeChip({ of }: { of: CustomerRecord }) {
  const { grade_label, grade, badge, line_products, ranks } = of;
  const [isOpen, setIsOpen] = useState(false);
  const products = line_products ?? [];
  const isKol = products.length ? grade === KOL || badge === KOL : (grade || badge) === KOL;
  const tone = isKol ? 'red' : 'blue';
  const { fg, bg } = useTheme().tone(tone);
  const text = `${grade_label}: ${badge ? ltr(badge) : 'بدون گرید'}`;
  if (!products.length) return <Badge tone={tone} label={text} />;

  const others = Object.entries(ranks ?? {}).filter(
    ([name, rank]) => rank && !products.some(({ product }) => product === name),
  );
  return (
    <>
      <Press
        role="button"
        aria-label={`${text}، گرید هر محصول`}
        hitSlop={12}
        onPress={() => setIsOpen(true)}
        style={[styles.chip, { backgroundColor: bg }]}
      >
        <T v="xs" color={fg} style={styles.shrink}>
          {text}
        </T>
        <Icon name="chevron-down" size={14} color={fg} />
      </Press>
      <Sheet open={isOpen} onClose={() => setIsOpen(false)} title={text}>
        <T v="small" muted>
          گرید لاین بهترین گرید محصولات آن است و تعداد ویزیت در ماه از روی آن حساب می‌شود؛ هر محصول به اندازه
          گرید خودش ارائه لازم دارد.
        </T>
        {products.map(({ product, grade: own, need }) => (
          <Row key={product}>
            <T ltr numberOfLines={1} style={styles.product}>
              {product}
            </T>
            <Badge ltr tone={own === KOL ? 'red' : 'blue'} label={own || '—'} />
            <T v="small" muted>
              {need ? `${fa(need)} ارائه در ماه` : 'بدون ارائه لازم'}
            </T>
          </Row>
        ))}
        {others.length > 0 && (
          <View>
            <T v="label">محصولات دیگر</T>
            <T v="small" muted>
              {others.map(([name, rank]) => `${name} ${rank}`).join(' · ')}
            </T>
          </View>
        )}
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s1,
    flexShrink: 1,
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderRadius: radius.pill,
  },
  shrink: { flexShrink: 1 },
  product: { flex: 1 },
});
