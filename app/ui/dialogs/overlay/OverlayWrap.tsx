import type { ComponentType } from 'react';
import { type ModalProps, Pressable, StatusBar, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Modal } from '@/ui/screen/Modal';

export type OverlayProps = {
  /** Called when the user taps beside the content or goes back. Without it the overlay stays open. */
  hide?: () => void;
  animationType?: ModalProps['animationType'];
  /** The style of the background behind the content. */
  containerStyles?: StyleProp<ViewStyle>;
};

/** Returns a component that shows `Component` in a window above the darkened app. */
export const OverlayWrap = <Props extends object>(Component: ComponentType<Props>) =>
  function WithModal(props: Props & OverlayProps) {
    const { hide, animationType = 'slide', containerStyles } = props;
    return (
      <Modal animationType={animationType} onRequestClose={hide} transparent visible>
        <StatusBar backgroundColor={black} barStyle="light-content" />
        {/* The back button closes the overlay too. So screen readers and the Tab key can skip this area. */}
        <Pressable
          accessible={false}
          aria-hidden
          tabIndex={-1}
          onPress={hide}
          style={[StyleSheet.absoluteFill, styles.ground, containerStyles]}
        />
        <View style={styles.content}>
          <Component {...props} />
        </View>
      </Modal>
    );
  };

const { black } = colorTable.colors;

const styles = StyleSheet.create({
  ground: { backgroundColor: '#00000099' },
  content: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
