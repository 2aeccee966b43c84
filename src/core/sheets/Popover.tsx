import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { OwnWindow } from '@/core/press';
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
    // not measureInWindow: Android counts that from below the status bar, which the panel's window covers too
    anchor.current?.measure((_x, _y, w, h, x, y) => setBox({ x, y, width: w, height: h }));
    return () => setBox(null);
  }, [open, anchor]);

  if (!open || !box) return null;
  const { maxHeight, ...place } = popoverPlace(box, window, width);
  return (
    <Modal transparent visible onRequestClose={onClose}>
      <Pressable aria-label="بستن" role="button" style={StyleSheet.absoluteFill} onPress={onClose} />
      <View style={[styles.place, place]}>
        <View style={[styles.panel, { maxHeight, backgroundColor: c.surface, borderColor: c.line }]}>
          <OwnWindow>
            <ScrollView keyboardShouldPersistTaps="handled">{children}</ScrollView>
          </OwnWindow>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', justifyContent: 'flex-end', pointerEvents: 'box-none' },
  panel: {
    borderWidth: 1,
    borderRadius: radius.md,
    overflow: 'hidden',
    boxShadow: '0 10px 28px rgba(0, 0, 0, 0.16)',
  },
});
