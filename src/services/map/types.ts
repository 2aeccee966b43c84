export interface Point {
  lat: number;
  lng: number;
}

/** What a map shows: its middle, and how near. */
export interface MapView extends Point {
  /** 4 shows the country, 17 a street, 19 a door. May be a fraction. */
  zoom: number;
}

/** Somewhere to move the map to; a new `nonce` asks for the same place again. */
export interface MoveTarget extends MapView {
  nonce: number;
}

export interface Mark extends Point {
  label: string;
  color: string;
}

/** What both maps of the page get. */
export interface PageLook {
  /** Address of the map's pictures, with {z}, {x} and {y} in it. */
  tiles: string;
  /** By name, for the page's styles. */
  colors: Readonly<Record<string, string>>;
  isDark: boolean;
}

/** What the map under a pin gets. */
export interface PinMapData {
  start: MapView;
  goto: MoveTarget | null;
  marks: readonly Mark[];
  /** Colour of the pin over the middle. */
  pin: string;
}
