import { CameraView, useCameraPermissions } from 'expo-camera';
import { deleteAsync } from 'expo-file-system/legacy';
import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { pictureSize } from './pictureSize';
import type { FaceCameraProps, UseCameraPermission } from './types';

export const useCameraPermission: UseCameraPermission = () => {
  const [permission, ask] = useCameraPermissions();
  return [permission, ask];
};

export function FaceCamera({ ref, onReady, style }: FaceCameraProps) {
  const camera = useRef<CameraView>(null);
  const [size, setSize] = useState<string>();

  useImperativeHandle(ref, () => ({
    async shoot() {
      const picture = await camera.current?.takePictureAsync({
        quality: 0.6,
        base64: true,
        imageType: 'jpg',
        shutterSound: false,
      });
      // the camera also writes it into the cache; in a browser there is no such file
      if (picture) deleteAsync(picture.uri, { idempotent: true }).catch(() => {});
      if (!picture?.base64) throw new Error('no picture');
      return picture.base64.replace(/^data:[^,]*,/, ''); // a browser gives an address
    },
  }));

  const begin = async () => {
    const sizes = await camera.current?.getAvailablePictureSizesAsync().catch(() => []);
    setSize(pictureSize(sizes ?? []));
    onReady();
  };

  return (
    <View style={[styles.frame, style]}>
      <CameraView
        ref={camera}
        facing="front"
        animateShutter={false}
        pictureSize={size}
        onCameraReady={begin}
        style={styles.camera}
      />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' }, camera: { flex: 1 } });
