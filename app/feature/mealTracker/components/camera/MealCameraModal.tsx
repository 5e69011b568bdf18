import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { MealCamera } from '@/feature/mealTracker/components/camera/MealCamera';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';

/** The camera over a whole screen. */
export const MealCameraModal = ({ show, ...camera }: ComponentProps<typeof MealCamera> & { show: boolean }) => (
  <AnimatedBox style={StyleSheet.absoluteFill} styleBuilder={slideUp} visible={show}>
    <MealCamera {...camera} />
  </AnimatedBox>
);
