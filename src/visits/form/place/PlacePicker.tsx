import { StyleSheet, View } from 'react-native';
import { num } from '@/core/format';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { type Place, placeLabel } from '@/customers/places';
import type { VisitFormState } from '@/visits/state';
import { PickChip } from '../controller/PickChip';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { placeDistance, shortAddress } from './places';

/** What the choice of the place needs of the form. */
type PlacePart = Pick<VisitFormHandle, 'data' | 'place' | 'onSite' | 'checkin' | 'dispatch'> & {
  s: Pick<VisitFormState, 'vtype'>;
};

/** Where there is a choice, and it counts. */
const choices = ({ s, data }: PlacePart): Place[] => {
  const places = data?.places ?? [];
  return s.vtype === 'in_person' && places.length > 1 ? places : [];
};

const choose = ({ dispatch }: PlacePart, { id }: Place) => dispatch({ type: 'set', patch: { placeId: id } });

/** At which of the doctor's places the visit takes place. */
export function PlacePicker({ f }: { f: PlacePart }) {
  const { c } = useTheme();
  const places = choices(f);
  if (!places.length) return null;
  return (
    <View style={styles.column}>
      <T v="label">محل ویزیت</T>
      <View role="radiogroup" aria-label="محل ویزیت" style={[styles.frame, { borderColor: c.line }]}>
        {places.map((place, at) => (
          <Choice key={place.id} f={f} place={place} isFirst={at === 0} />
        ))}
      </View>
    </View>
  );
}

function Choice({ f, place, isFirst }: { f: PlacePart; place: Place; isFirst: boolean }) {
  const { c } = useTheme();
  const isOn = place.id === f.place?.id;
  const name = placeLabel(place);
  const address = shortAddress(place.address);
  const distance = f.onSite ? placeDistance(place, f.checkin.proof) : null;
  return (
    <Press
      role="radio"
      aria-checked={isOn}
      aria-label={[name, address].filter(Boolean).join('، ')}
      onPress={() => choose(f, place)}
      style={[styles.row, !isFirst && { borderTopWidth: 1, borderTopColor: c.line2 }]}
    >
      <Icon name={isOn ? 'radiobox-marked' : 'radiobox-blank'} color={isOn ? c.blue : c.muted} />
      <View style={styles.texts}>
        <T numberOfLines={1} bold={isOn} color={isOn ? c.blue : undefined}>
          {name}
        </T>
        {address ? (
          <T v="xs" muted numberOfLines={1}>
            {address}
          </T>
        ) : null}
      </View>
      {distance !== null && (
        <T v="xs" muted>
          {`${num(distance)} متر`}
        </T>
      )}
    </Press>
  );
}

/** The same choice, where there is little room. */
export function PlaceChips({ f }: { f: PlacePart }) {
  const places = choices(f);
  const { dispatch } = f;
  const pick = (placeId: number) => dispatch({ type: 'set', patch: { placeId } });
  if (!places.length) return null;
  return (
    <Row wrap>
      {places.map((place) => (
        <PickChip
          key={place.id}
          label={placeLabel(place)}
          on={place.id === f.place?.id}
          value={place.id}
          pick={pick}
        />
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s1 },
  frame: { borderWidth: 1, borderRadius: radius.sm },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    paddingHorizontal: space.s3,
    paddingVertical: space.s2,
  },
  texts: { flex: 1 },
});
