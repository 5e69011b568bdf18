import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';

type Props = { visible: boolean; children: ReactNode };

/** Slides a picker up over the screen around it, which can't be reached meanwhile. */
export const PickerLayer = ({ visible, children }: Props) => (
  <AnimatedBox style={StyleSheet.absoluteFill} styleBuilder={slideUp} visible={visible}>
    <Hideable coversRest isHidden={!visible} style={styles.page} takesFocus={visible}>
      {children}
    </Hideable>
  </AnimatedBox>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
