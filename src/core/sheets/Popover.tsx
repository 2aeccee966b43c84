import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { radius, useTheme } from '@/core/theme';
import { type Box, popoverPlace } from './popoverPlace';

export interface PopoverProps {
  open: boolean;
  onClose: () => void;
  /** The view that the panel stands beside. */
  anchor: RefObject<View | null>;
  width?: number;
  children: ReactNode;
}

export function Popover({ open, onClose, anchor, width = 300, children }: PopoverProps) {
  const { c } = useTheme();
  const window = useWindowDimensions();
  const [box, setBox] = useState<Box | null>(null);

  useLayoutEffect(() => {
    if (!open) return;
    anchor.current?.measureInWindow((x, y, w, h) => setBox({ x, y, width: w, height: h }));
    return () => setBox(null);
  }, [open, anchor]);

  if (!open || !box) return null;
  return (
    <Modal transparent visible onRequestClose={onClose}>
      <Pressable aria-label="بستن" role="button" style={StyleSheet.absoluteFill} onPress={onClose} />
      <View
        style={[
          styles.panel,
          { backgroundColor: c.surface, borderColor: c.line },
          popoverPlace(box, window, width),
        ]}
      >
        <ScrollView keyboardShouldPersistTaps="handled">{children}</ScrollView>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    borderWidth: 1,
    borderRadius: radius.md,
    overflow: 'hidden',
    boxShadow: '0 10px 28px rgba(0, 0, 0, 0.16)',
  },
});
