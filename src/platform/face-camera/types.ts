import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Permission } from '@/platform/location/types';

export interface FaceCameraHandle {
  /** Takes a picture without a sound: the bare Base64 text of a JPEG. Nothing of it stays on the phone. */
  shoot(): Promise<string>;
}

/** What the front camera sees. It needs the permission. */
export interface FaceCameraProps {
  ref: Ref<FaceCameraHandle>;
  /** Told each time the camera begins to work, which can be more than once. */
  onReady: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Null until it is known. The second one shows the phone's question. */
export type UseCameraPermission = () => [Permission | null, () => Promise<Permission>];
