import { Chip, Chips } from '@/core/controls';
import type { WholeLayers } from './layers';

export interface Shown {
  showDoctors: boolean;
  overdueOnly: boolean;
  showRoute: boolean;
  showPharmacies: boolean;
  showPlaces: boolean;
}

export const AT_FIRST: Shown = {
  showDoctors: true,
  overdueOnly: true,
  showRoute: true,
  showPharmacies: false,
  showPlaces: false,
};

interface LayerChipsProps {
  layers: WholeLayers;
  shown: Shown;
  onChange: (shown: Shown) => void;
}

/** Switches what the map shows. */
export function LayerChips({ layers, shown, onChange }: LayerChipsProps) {
  const { doctors, route, pharmacies, places } = layers;
  const chips: [keyof Shown, string, number?][] = [
    ['showDoctors', 'پزشکان هدف با موقعیت', doctors.length],
    ['showRoute', 'مسیر روز', route.length],
    ['overdueOnly', 'فقط عقب‌افتاده و نزدیک سررسید'],
    ['showPharmacies', 'داروخانه‌ها', pharmacies.length],
    ['showPlaces', 'بیمارستان، آزمایشگاه، پخش و …', places.length],
  ];
  return (
    <Chips>
      {chips
        .filter(([name]) => name !== 'overdueOnly' || shown.showDoctors)
        .map(([name, label, n]) => (
          <Chip
            key={name}
            label={label}
            n={n}
            on={shown[name]}
            onPress={() => onChange({ ...shown, [name]: !shown[name] })}
          />
        ))}
    </Chips>
  );
}
