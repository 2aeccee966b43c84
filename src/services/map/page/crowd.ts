import { divIcon, type Marker } from 'leaflet';
import { type Cluster, MarkerClusterGroup } from 'leaflet.markercluster';
import { persianNumber } from './number';

/** Marks that may be too many to be drawn one by one: those close together become a bubble with their number. */
export const crowd = new MarkerClusterGroup({
  maxClusterRadius: 44,
  showCoverageOnHover: false,
  animate: false,
  // a finger's width between marks that were fanned out
  spiderfyDistanceMultiplier: 1.5,
  spiderLegPolylineOptions: { className: 'leg', weight: 1.5, opacity: 0.8 },
  clusterLabel: (cluster: Cluster) => `${persianNumber(cluster.getChildCount())} مورد`,
  iconCreateFunction: (cluster: Cluster) => {
    const count = document.createElement('span');
    count.textContent = persianNumber(cluster.getChildCount());
    return divIcon({ className: 'cluster', html: count, iconSize: [36, 36] });
  },
});

const NOTHING: { marks: Marker[]; from: readonly unknown[] } = { marks: [], from: [] };

/** Of each kind what stands in the crowd, and what it was drawn from. */
const kinds = new Map<string, typeof NOTHING>();

export const hasSameItems = (one: readonly unknown[], two: readonly unknown[]) =>
  one.length === two.length && one.every((part, at) => part === two[at]);

/** Puts the marks of a kind among the others; an empty `from` takes them out. */
export function mix(kind: string, from: readonly unknown[], draw: () => Marker[]): void {
  const before = kinds.get(kind) ?? NOTHING;
  if (hasSameItems(from, before.from)) return;
  crowd.removeLayers(before.marks);
  const marks = from.length > 0 ? draw() : [];
  crowd.addLayers(marks);
  kinds.set(kind, { marks, from });
}
