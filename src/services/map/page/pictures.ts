import { type TileLayer, tileLayer } from 'leaflet';

/** How long a picture that failed waits for its next chance. */
const PAUSE_MS = { first: 2000, most: 60_000 };

/** The map's pictures. Those that fail are asked for again, ever more rarely while none comes. */
export function pictures(address: string): TileLayer {
  const layer = tileLayer(address, { className: 'pictures', minZoom: 4, maxZoom: 19 });
  let failed: HTMLImageElement[] = [];
  let pause = PAUSE_MS.first;
  let isWaiting = false;

  const tell = () => {
    const isEmpty = failed.length > 0 && !layer.getContainer()?.querySelector('.leaflet-tile-loaded');
    document.getElementById('no-pictures')?.toggleAttribute('hidden', !isEmpty);
  };
  const again = () => {
    isWaiting = false;
    pause = Math.min(pause * 2, PAUSE_MS.most);
    const shown = failed.filter(({ isConnected }) => isConnected);
    failed = [];
    for (const picture of shown) {
      const { src } = picture;
      picture.src = src;
    }
  };
  layer.on('tileerror', ({ tile }) => {
    failed.push(tile);
    tell();
    if (isWaiting) return;
    isWaiting = true;
    setTimeout(again, pause);
  });
  layer.on('tileload', () => {
    pause = PAUSE_MS.first;
    tell();
  });
  return layer;
}
