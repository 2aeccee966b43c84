import { useId } from 'react';
import Svg, { Circle, Line, LinearGradient, Path, Stop } from 'react-native-svg';
import { useTheme } from '@/core/theme';
import type { DrawnSeries } from './drawnSeries';
import { areaPath, linePath, mainPaths, type Place } from './lineGeometry';
import { isNumber, type Value } from './values';

export interface LineDrawingProps {
  width: number;
  height: number;
  /** How many labels, so how many points. */
  count: number;
  series: readonly DrawnSeries[];
  /** The series that stands for the whole chart. */
  lead: number;
  /** The index of the lead's last value. */
  last: number;
  ticks: readonly number[];
  target: Value;
  partial: number | undefined;
  selected: number | undefined;
  /** Already mirrored for a right-to-left layout. */
  place: Place;
}

/** Room under the baseline, for the lower half of a point that lies on it. */
const BELOW = 5;

/** The vector part of a line chart. */
export function LineDrawing(props: LineDrawingProps) {
  const { width, height, count, series, lead, last, ticks, target, partial, selected, place } = props;
  const { c } = useTheme();
  // each chart's own, or two charts on one screen would share their colour
  const shade = useId();

  const lines = series.map((one, at) => ({
    ...one,
    at,
    ...(one.main
      ? mainPaths(one.values, count, partial, place)
      : { line: linePath(one.values, 0, count - 1, place) }),
  }));
  const mains = lines.filter(({ main }) => main);
  const [only, second] = mains;
  const area = only && !second ? areaPath(only.values, count, place) : '';

  const marked = selected ?? last;
  const markers = lines.flatMap(({ values, at, color }) => {
    const value = values[marked];
    if (!isNumber(value) || (selected === undefined && at !== lead)) return [];
    return [{ at, color, y: place.y(value), hollow: at === lead && marked === partial }];
  });

  return (
    <Svg width={width} height={height + BELOW} style={[{ flexShrink: 0 }]}>
      <LinearGradient id={shade} x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={only?.color} stopOpacity={0.2} />
        <Stop offset="1" stopColor={only?.color} stopOpacity={0} />
      </LinearGradient>
      {ticks.map((tick) => (
        <Line
          key={tick}
          x1={0}
          x2={width}
          y1={place.y(tick)}
          y2={place.y(tick)}
          stroke={tick ? c.line2 : c.line}
        />
      ))}
      {area !== '' && <Path d={area} fill={`url(#${shade})`} />}
      {isNumber(target) && target > 0 && (
        <Line
          x1={0}
          x2={width}
          y1={place.y(target)}
          y2={place.y(target)}
          stroke={c.ink}
          strokeWidth={1.25}
          strokeDasharray="5 4"
          opacity={0.55}
        />
      )}
      {selected !== undefined && (
        <Line
          x1={place.x(selected)}
          x2={place.x(selected)}
          y1={0}
          y2={place.y(0)}
          stroke={c.muted}
          opacity={0.5}
        />
      )}
      {[...lines.filter(({ main }) => !main), ...mains].map((one) => (
        <Path
          key={one.at}
          d={one.line}
          fill="none"
          stroke={one.color}
          strokeWidth={one.width}
          strokeDasharray={one.dashed ? '5 4' : undefined}
          strokeLinecap="round"
          strokeLinejoin="round"
          opacity={one.opacity}
        />
      ))}
      {mains.map(
        ({ at, running, color }) =>
          running && (
            <Path
              key={at}
              d={running}
              fill="none"
              stroke={color}
              strokeWidth={2}
              strokeDasharray="3 4"
              strokeLinecap="round"
              opacity={0.85}
            />
          ),
      )}
      {markers.map(({ at, y, color, hollow }) => (
        <Circle
          key={at}
          cx={place.x(marked)}
          cy={y}
          r={hollow ? 3.5 : 4.5}
          fill={hollow ? c.surface : color}
          stroke={hollow ? color : c.surface}
          strokeWidth={2}
        />
      ))}
    </Svg>
  );
}
