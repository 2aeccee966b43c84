export interface Permission {
  granted: boolean;
  /** Whether the phone would still show its question. */
  canAskAgain: boolean;
}

export interface LocationPermission extends Permission {
  /** Only a rough position is allowed: off by a kilometre and more. The phone's question offers the precise one again. */
  coarse: boolean;
}

export interface Fix {
  lat: number;
  lng: number;
  /** In metres. */
  accuracy: number | null;
  /** When it was taken, in milliseconds since the epoch. */
  at: number;
  /** It comes from an app that fakes the position. */
  mocked: boolean;
}

/** The phone's position. Whatever fails rejects; nothing here ends by itself after a time. */
export interface PhoneLocation {
  permission(): Promise<LocationPermission>;
  askPermission(): Promise<LocationPermission>;
  isOn(): Promise<boolean>;
  /** Shows the phone's own dialog; rejects when it can't, or when the user declines. */
  askToSwitchOn(): Promise<void>;
  /** A fix that is at most `maxAge` milliseconds old; a precise one may take long indoors. */
  current(precise: boolean, maxAge: number): Promise<Fix>;
  lastKnown(): Promise<Fix | null>;
  /** Precise fixes, one every `interval` milliseconds, until the answer is called. */
  watch(interval: number, onFix: (fix: Fix) => void, onError: () => void): Promise<() => void>;
}
