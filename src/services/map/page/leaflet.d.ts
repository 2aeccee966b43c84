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
    panTo(center: Place): this;
    getCenter(): LatLng;
    getZoom(): number;
    on(event: string, told: (event: { latlng: LatLng }) => void): this;
  }
  export function map(element: string, options?: object): Map;
  export function tileLayer(address: string, options?: object): Layer;
  export function layerGroup(): LayerGroup;
  export function circleMarker(center: Place, options?: object): Layer;
}
