import { type ReactNode, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AnimatedBox, type AnimatedStyleBuilder, fade, slideUp } from '@/ui/dialogs/AnimatedBox';
import { Modal } from '@/ui/screen/Modal';

type Props = {
  visible: boolean;
  /** Beside the content, or the back button, was pressed. */
  onClose: () => void;
  /** The content has slid out. */
  onClosed?: () => void;
  /** Milliseconds. */
  duration?: number;
  styleBuilder?: AnimatedStyleBuilder;
  /** Of the content, which stands in the middle of a larger window. */
  maxWidth?: number;
  shadeStyle: StyleProp<ViewStyle>;
  shadeTestID?: string;
  children: ReactNode;
};

/** Dims the screen, and slides its content up to the bottom edge. */
export const SlideUpModal = ({
  visible,
  onClose,
  onClosed,
  duration,
  styleBuilder = slideUp,
  maxWidth,
  shadeStyle,
  shadeTestID,
  children,
}: Props) => {
  // The window stays until everything in it has moved out.
  const [isShown, setShown] = useState(visible);
  if (visible && !isShown) setShown(true);
  const hasArrived = useRef(false);
  const afterMove = (isVisible: boolean) => {
    hasArrived.current = isVisible;
    if (isVisible) return;
    setShown(false);
    onClosed?.();
  };
  return (
    <Modal
      animationType="none"
      onRequestClose={onClose}
      // It may have waited for another window, and not be wanted any more.
      onShow={() => !visible && afterMove(false)}
      transparent
      visible={isShown}
    >
      <AnimatedBox duration={duration} style={StyleSheet.absoluteFill} styleBuilder={fade} visible={visible}>
        <Pressable
          accessibilityLabel="Close"
          accessibilityRole="button"
          // The second of two quick taps on what opens it isn't meant for the shade.
          onPress={() => hasArrived.current && onClose()}
          style={[styles.shade, shadeStyle]}
          testID={shadeTestID}
        />
      </AnimatedBox>
      <AnimatedBox
        callback={afterMove}
        duration={duration}
        style={[styles.bottom, { maxWidth }]}
        styleBuilder={styleBuilder}
        visible={visible}
      >
        {children}
      </AnimatedBox>
    </Modal>
  );
};

const styles = StyleSheet.create({
  shade: { flex: 1 },
  bottom: { position: 'absolute', bottom: 0, width: '100%', alignSelf: 'center' },
});
