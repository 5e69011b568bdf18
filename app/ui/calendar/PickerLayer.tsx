import { type ReactNode, useEffect } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';
import { Cover } from '@/ui/screen/Cover';

type Props = { visible: boolean; children: ReactNode };

/**
 * Slides a picker up over what is around it. In a `Portal` that is everything, which can't be reached meanwhile. Within a
 * screen, the rest of the screen stands in a `Hideable` that its picker hides.
 */
export const PickerLayer = ({ visible, children }: Props) => {
  useEffect(() => {
    // It would lie over the days, and the first one that is pressed would only put it away.
    if (visible) Keyboard.dismiss();
  }, [visible]);
  return (
    <AnimatedBox style={StyleSheet.absoluteFill} styleBuilder={slideUp} visible={visible}>
      <Hideable isHidden={!visible} style={styles.page}>
        <Cover isModal={visible} isOpaque role="none" style={styles.page}>
          {children}
        </Cover>
      </Hideable>
    </AnimatedBox>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
