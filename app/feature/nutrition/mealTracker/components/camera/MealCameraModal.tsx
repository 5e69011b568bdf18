/*
 * Slides the meal camera over the whole screen and passes on all props except `show`, which
 * controls visibility, accessibility and the handling of the back button.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { MealCamera } from '@/feature/nutrition/mealTracker/components/camera/MealCamera';
import { Hideable } from '@/platform/hideable/Hideable';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/** The camera on the full screen. */
export const MealCameraModal = ({ show, ...camera }: ComponentProps<typeof MealCamera> & { show: boolean }) => {
  // Returning `true` marks the press as handled, as is usual for back handlers in React Native.
  // The handler is mounted only while `show` is set, so a hidden camera doesn't intercept the
  // button.
  const close = () => {
    camera.onClose();
    return true;
  };
  return (
    <AnimatedBox style={StyleSheet.absoluteFill} styleBuilder={slideUp} visible={show}>
      <Hideable accessibilityViewIsModal isHidden={!show} role="dialog" style={styles.screen} takesFocus>
        <HideTalkingHead />
        {show && <BackHardwareHandler onBack={close} />}
        <MealCamera {...camera} />
      </Hideable>
    </AnimatedBox>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
