import { View } from 'react-native';
import { useToday } from '@/core/clock';
import { Card } from '@/core/layout';
import { T } from '@/core/text';
import type { Customer } from '../Customer';
import type { PlaceStart } from '../places';
import { factsOf } from './facts';
import { ProfileActions } from './ProfileActions';
import { ProfileBadges } from './ProfileBadges';

interface ProfileProps {
  d: Customer;
  isRep: boolean;
  onEdit: () => void;
  /** Absent when the viewer may change no places. */
  place?: (start: PlaceStart) => void;
}

/** Who the customer is, and what can be done. */
export function Profile({ d, ...actions }: ProfileProps) {
  const { ctype, title, kind_fa, specialty_fa, city } = d.c;
  return (
    <Card>
      <View>
        <T v="h2" role="heading">
          {title}
        </T>
        <T v="small" muted>
          {[kind_fa, ctype === 'doctor' && specialty_fa, city].filter(Boolean).join(' | ')}
        </T>
      </View>
      <ProfileBadges d={d} />
      <T v="small" muted>
        {factsOf(d, useToday())}
      </T>
      <ProfileActions d={d} {...actions} />
    </Card>
  );
}
