import { type TileLayer, tileLayer } from 'leaflet';

/** How long a picture that failed waits for its next chance. */
const PAUSE_MS = { first: 2000, most: 60_000 };

/**
 * The map's pictures. Those that fail are asked for again, ever more rarely while none comes, and at once when the
 * phone is back in a network or another one has come.
 */
export function pictures(address: string): TileLayer {
  const layer = tileLayer(address, { className: 'pictures', minZoom: 4, maxZoom: 19 });
  let failed: HTMLImageElement[] = [];
  let pause = PAUSE_MS.first;
  let next: ReturnType<typeof setTimeout> | undefined;

  const tell = () => {
    const isEmpty = failed.length > 0 && !layer.getContainer()?.querySelector('.leaflet-tile-loaded');
    const note = document.getElementById('no-pictures');
    if (note) note.hidden = !isEmpty;
  };
  const again = () => {
    clearTimeout(next);
    next = undefined;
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
    next ??= setTimeout(again, pause);
  });
  layer.on('tileload', () => {
    tell();
    if (pause > PAUSE_MS.first) again();
    pause = PAUSE_MS.first;
  });
  addEventListener('online', again);
  return layer;
}
