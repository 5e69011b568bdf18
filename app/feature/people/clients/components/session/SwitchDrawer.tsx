import { Portal } from '@gorhom/portal';
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import {
  HIDE_SWITCH_MENU,
  headerEvents,
  hideHeaderIcon,
  SHOW_SWITCH_MENU,
  showHeaderIcon,
  switchIntoMenuHidden,
  switchIntoMenuShowed,
} from '@/common/navigation/headerEvents';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SwitchMenu } from '@/feature/people/clients/components/session/SwitchMenu';
import { AnimatedBox, type AnimatedStyleBuilder, fade } from '@/ui/dialogs/AnimatedBox';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { Cover } from '@/ui/screen/Cover';

const WIDTH = 286;
const DURATION = 250;
/** The distance in pixels that a finger must move before it counts as a swipe. */
const SWIPE = 20;

const slideIn: AnimatedStyleBuilder = (value) => ({
  transform: [{ translateX: value.interpolate({ inputRange: [0, 1], outputRange: [-WIDTH, 0] }) }],
});

/** The drawer for switching between accounts. It opens from the left, by a swipe or by a press on the picture in the header. */
export const SwitchDrawer = ({ disabled }: { disabled: boolean }) => {
  const clientId = useAppSelector(({ session }) => session.cachedUserId);
  const [isOpen, setOpen] = useState(false);
  const isVisible = isOpen && !disabled;
  const close = () => setOpen(false);
  // Close the drawer when the user leaves the main tabs, so that it isn't open when they come back.
  if (isOpen && disabled) close();

  const show = useEffectEvent(() => setOpen(!disabled));
  useEffect(() => {
    const shown = headerEvents.addListener(SHOW_SWITCH_MENU, () => show());
    const hidden = headerEvents.addListener(HIDE_SWITCH_MENU, () => setOpen(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  useEffect(() => {
    if (!isVisible) return;
    hideHeaderIcon();
    return showHeaderIcon;
  }, [isVisible]);

  const closeByBack = () => {
    close();
    return true;
  };
  const swipeOut = Gesture.Pan().runOnJS(true).activeOffsetX(-SWIPE).onStart(close);
  return (
    <Portal>
      <AnimatedBox duration={DURATION} style={StyleSheet.absoluteFill} styleBuilder={fade} visible={isVisible}>
        <Pressable accessibilityLabel={strings.dialogs.close} onPress={close} style={styles.shade} />
      </AnimatedBox>
      <AnimatedBox
        callback={(visible) => (visible ? switchIntoMenuShowed() : switchIntoMenuHidden())}
        duration={DURATION}
        style={styles.drawer}
        styleBuilder={slideIn}
        visible={isVisible}
      >
        {isVisible && <BackHardwareHandler onBack={closeByBack} />}
        <GestureDetector gesture={swipeOut}>
          <View style={styles.menu}>
            <Cover isModal={isVisible} style={styles.menu}>
              {clientId !== undefined && <SwitchMenu clientId={clientId} close={close} />}
            </Cover>
          </View>
        </GestureDetector>
      </AnimatedBox>
    </Portal>
  );
};

const { black1, white } = colorTable.colors;

const styles = StyleSheet.create({
  shade: { flex: 1, backgroundColor: black1, opacity: 0.5 },
  drawer: { position: 'absolute', top: 0, bottom: 0, left: 0, width: WIDTH, backgroundColor: white },
  menu: { flex: 1 },
});
