import { createContext, type ReactNode, use, useState } from 'react';
import { ListRow } from '@/core/layout';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { openAddress } from '@/platform/open';
import { geoLink, MAP_APPS, type MapApp, type MapPlace } from './links';

const OpenContext = createContext<(place: MapPlace) => void>(() => {});

/** Opens places in the phone's map app, and offers map services where the phone has none. */
export function MapAppsProvider({ children }: { children: ReactNode }) {
  const toast = useToast();
  // the place stays while the sheet slides away
  const [place, setPlace] = useState<MapPlace | null>(null);
  const [choosing, setChoosing] = useState(false);
  const close = () => setChoosing(false);

  const openInMaps = (next: MapPlace) => {
    openAddress(geoLink(next)).catch(() => {
      setPlace(next);
      setChoosing(true);
    });
  };
  const open = (link: string) => {
    close();
    openAddress(link).catch(() => toast('برنامه نقشه‌ای برای باز کردن این مکان پیدا نشد.', 'amber'));
  };

  return (
    <OpenContext value={openInMaps}>
      {children}
      <Sheet open={choosing} onClose={close} title="مسیریابی با…">
        {place && <Chooser place={place} onChoose={(app) => open(app.link(place))} />}
      </Sheet>
    </OpenContext>
  );
}

function Chooser({ place, onChoose }: { place: MapPlace; onChoose: (app: MapApp) => void }) {
  return (
    <>
      {place.label !== '' && (
        <T v="small" muted>
          {place.label}
        </T>
      )}
      {MAP_APPS.map((app) => (
        <ListRow
          key={app.meta}
          title={app.title}
          meta={app.meta}
          onPress={() => onChoose(app)}
          last={app === MAP_APPS.at(-1)}
        />
      ))}
    </>
  );
}

/** Outside the provider the function does nothing. */
export const useOpenInMaps = () => use(OpenContext);
