import { useToday } from '@/core/clock';
import { Chip, Chips } from '@/core/controls';
import { clean, isOn, quickFilters } from './filter';
import type { VisitsFilter } from './types';

interface QuickChipsProps {
  filter: VisitsFilter;
  set: (filter: VisitsFilter) => void;
}

/** What is asked for most. Each takes the place of the whole filter, and leaves none when it is tapped again. */
export function QuickChips({ filter, set }: QuickChipsProps) {
  const today = useToday();
  return (
    <Chips>
      {quickFilters(today).map((quick) => {
        const on = isOn(quick, filter);
        return (
          <Chip
            key={quick.label}
            label={quick.label}
            on={on}
            onPress={() => set(on ? {} : clean(quick.wanted))}
          />
        );
      })}
    </Chips>
  );
}
