/** What the map page uses of the library, which comes without types. */
declare module 'leaflet' {
  interface LatLng {
    lat: number;
    lng: number;
  }
  type Place = LatLng | [number, number];
  interface Layer {
    addTo(map: Map | LayerGroup): this;
    bindTooltip(content: HTMLElement, options?: object): this;
  }
  interface LayerGroup extends Layer {
    clearLayers(): this;
  }
  interface Map {
    setView(center: Place, zoom: number, options?: { animate?: boolean }): this;
    fitBounds(places: Place[], options?: object): this;
    panTo(center: Place): this;
    getCenter(): LatLng;
    getZoom(): number;
    getSize(): { x: number; y: number };
    distance(one: LatLng, two: LatLng): number;
    containerPointToLatLng(point: [number, number]): LatLng;
    on(event: string, told: (event: { latlng: LatLng }) => void): this;
  }
  interface TileLayer extends Layer {
    getContainer(): HTMLElement | null;
    on(event: 'tileload' | 'tileerror', told: (event: { tile: HTMLImageElement }) => void): this;
  }
  interface Marker extends Layer {
    getLatLng(): LatLng;
    getElement(): HTMLElement | undefined;
    on(event: 'add' | 'click', told: () => void): this;
  }
  interface Popup extends Layer {
    setLatLng(at: Place): this;
    setContent(content: HTMLElement): this;
    openOn(map: Map): this;
    close(): this;
  }
  export function map(element: string, options?: object): Map;
  export function tileLayer(address: string, options?: object): TileLayer;
  export function gridLayer(options?: object): Layer;
  export function layerGroup(): LayerGroup;
  export function circleMarker(center: Place, options?: object): Layer;
  export function polyline(places: Place[], options?: object): Layer;
  export function divIcon(options: object): object;
  export function marker(at: Place, options?: object): Marker;
  export function popup(options?: object): Popup;
  export const control: { zoom(options?: object): Layer };
}

declare module 'leaflet.markercluster' {
  import type { LayerGroup, Marker } from 'leaflet';

  export interface Cluster {
    getChildCount(): number;
  }
  export class MarkerClusterGroup implements LayerGroup {
    constructor(options?: object);
    addLayers(markers: Marker[]): this;
    removeLayers(markers: Marker[]): this;
    clearLayers(): this;
    addTo: LayerGroup['addTo'];
    bindTooltip: LayerGroup['bindTooltip'];
  }
}
