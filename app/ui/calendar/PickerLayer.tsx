import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';
import { Cover } from '@/ui/screen/Cover';

type Props = { visible: boolean; children: ReactNode };

/**
 * Slides a picker up over its parent. To cover the whole app, render it in a `Portal`. To cover only a screen, put the rest of
 * the screen in a `Hideable`, and hide that while the picker is open. Otherwise screen readers and the keyboard still reach the
 * covered content.
 */
export const PickerLayer = ({ visible, children }: Props) => (
  <AnimatedBox style={StyleSheet.absoluteFill} styleBuilder={slideUp} visible={visible}>
    <Hideable isHidden={!visible} style={styles.page}>
      <Cover isModal={visible} isOpaque role="none" style={styles.page}>
        {children}
      </Cover>
    </Hideable>
  </AnimatedBox>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
