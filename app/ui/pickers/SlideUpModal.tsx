import { type ReactNode, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AnimatedBox, type AnimatedStyleBuilder, fade, slideUp } from '@/ui/dialogs/AnimatedBox';
import { Modal } from '@/ui/screen/Modal';

type Props = {
  visible: boolean;
  /** Called when the user presses beside the content, or presses the back button. */
  onClose: () => void;
  /** Called when the content has slid out. */
  onClosed?: () => void;
  /** In milliseconds. */
  duration?: number;
  styleBuilder?: AnimatedStyleBuilder;
  /** The maximum width of the content. In a wider window the content is centred. */
  maxWidth?: number;
  shadeStyle: StyleProp<ViewStyle>;
  shadeTestID?: string;
  children: ReactNode;
};

/** Dims the screen, and slides its content up from the bottom edge. */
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
  // The window stays open until its content has slid out.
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
      // The window may have waited for another one to close. If `visible` has become false meanwhile, close this window again.
      onShow={() => !visible && afterMove(false)}
      transparent
      visible={isShown}
    >
      <AnimatedBox duration={duration} style={StyleSheet.absoluteFill} styleBuilder={fade} visible={visible}>
        <Pressable
          accessibilityLabel="Close"
          accessibilityRole="button"
          // Ignores presses until the content has slid in. Otherwise a double tap on the button that opens the content would
          // close it again.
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
