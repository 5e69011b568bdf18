import { type ReactNode, useEffect } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';

type Props = { visible: boolean; children: ReactNode };

/** Slides a picker up over the screen around it, which can't be reached meanwhile. */
export const PickerLayer = ({ visible, children }: Props) => {
  useEffect(() => {
    // It would lie over the days, and the first one that is pressed would only put it away.
    if (visible) Keyboard.dismiss();
  }, [visible]);
  return (
    <AnimatedBox style={StyleSheet.absoluteFill} styleBuilder={slideUp} visible={visible}>
      <Hideable coversRest isHidden={!visible} style={styles.page} takesFocus={visible}>
        {children}
      </Hideable>
    </AnimatedBox>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
