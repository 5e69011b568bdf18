import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';
import { Cover } from '@/ui/screen/Cover';

type Props = { visible: boolean; children: ReactNode };

/**
 * Slides a picker up over what is around it. In a `Portal` that is everything, which can't be reached meanwhile. Within a
 * screen, the rest of the screen stands in a `Hideable` that its picker hides.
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
