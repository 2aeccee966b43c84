import { StyleSheet, View } from 'react-native';
import { BulletBar, Figure } from '@/core/charts';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, size, space, useTheme } from '@/core/theme';
import { type BiTile, deltaWords, fmt, mockFrame, STATUS_TONE, valueParts } from '../context';
import { expectedNow, scaleEnd, spokenTile, targetLine } from './tileWords';

interface TileCardProps {
  tile: BiTile;
  width: number;
  /** What the period is compared with. */
  against: string | undefined;
  onPress: () => void;
  onInfo: () => void;
}

const ROOMY = 230;

/** An amount with its word, "۳۹٫۴ میلیارد", has no room in a small tile otherwise. */
const LONG = 8;

/** One key figure. */
export function TileCard({ tile, width, against, onPress, onInfo }: TileCardProps) {
  const { c, tone } = useTheme();
  const { label, value, unit, status, status_fa, target, team, low_n, n, mock, sub } = tile;
  const [text, word] = valueParts(unit, value);
  const hasValue = value != null;
  const isRoomy = width >= ROOMY;
  const isJudged = !!status && status !== 'none';
  const goal = targetLine(tile);
  const change = deltaWords(tile, against);
  const changeColor = change && { good: c.green, bad: c.red, neutral: c.muted }[change.tone];
  return (
    <View style={{ width }}>
      <Press
        role="button"
        action={tile.metric}
        aria-label={spokenTile(tile, against)}
        accessibilityHint="رکورد‌های پشت این عدد"
        accessibilityActions={[{ name: 'define', label: 'تعریف شاخص' }]}
        onAccessibilityAction={onInfo}
        onPress={onPress}
        style={({ pressed }) => [
          styles.tile,
          isRoomy && styles.roomy,
          { backgroundColor: c.surface, borderColor: c.line },
          mock && mockFrame(c),
          pressed && styles.pressed,
        ]}
      >
        {/* larger letters would break its long words in two */}
        <T v="small" muted numberOfLines={2} maxFontSizeMultiplier={1.1} style={styles.label}>
          {label}
        </T>
        <View style={styles.figures}>
          <Figure
            v="num"
            muted={!!low_n || !hasValue}
            numberOfLines={2}
            style={isRoomy ? styles.large : text.length > LONG && styles.long}
          >
            {text}
          </Figure>
          {word && (
            <T v="xs" muted>
              {word}
            </T>
          )}
        </View>
        <Row wrap gap={space.s1}>
          {!hasValue && <Badge label="داده‌ای نیست" />}
          {hasValue && status_fa ? <Badge label={status_fa} tone={STATUS_TONE[status ?? 'none']} /> : null}
          {hasValue && low_n && <Badge label={n == null ? 'نمونه کم' : `نمونه کم (${fa(n)})`} tone="amber" />}
        </Row>
        {goal && hasValue && (
          <BulletBar
            value={value}
            target={target}
            expected={expectedNow(tile)}
            reference={team}
            max={scaleEnd(tile)}
            color={isJudged ? tone(STATUS_TONE[status]).fg : undefined}
            accessibilityLabel={`${label}: ${fmt(unit, value)} در برابر ${goal}`}
          />
        )}
        {goal && (
          <T v="xs" muted>
            {goal}
          </T>
        )}
        {team != null && (
          <T v="xs" muted>
            {`میانگین تیم ${fmt(unit, team)}`}
          </T>
        )}
        {change && (
          <T v="xs" muted>
            <T v="xs" bold color={changeColor}>
              {change.lead}
            </T>
            {` ${change.tail}`}
          </T>
        )}
        {sub ? (
          <T v="xs" muted numberOfLines={2}>
            {sub}
          </T>
        ) : null}
      </Press>
      <Press role="button" aria-label={`تعریف ${label}`} onPress={onInfo} hitSlop={4} style={styles.info}>
        <Icon name="information-outline" size={18} />
      </Press>
    </View>
  );
}

const INFO = 36;

const styles = StyleSheet.create({
  tile: { flexGrow: 1, gap: 2, padding: space.s3, borderWidth: 1, borderRadius: radius.md },
  roomy: { padding: space.s4 },
  pressed: { opacity: 0.7 },
  label: { marginEnd: INFO - space.s3 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space.s1 },
  large: { fontSize: 28, lineHeight: 38 },
  long: { fontSize: size.xl, lineHeight: 34 },
  // over the tile, not in it: a button within a button is none
  info: {
    position: 'absolute',
    top: 0,
    end: 0,
    width: INFO,
    height: INFO,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
