/*
 * Holds the label and icon of each muscle and turns them into a list of options, without any
 * condition or filter.
 */
import type { Muscle } from '@/common/workouts/exerciseTags';
import { type OptionTable, toOptions } from '@/common/workouts/options';

/**
 * Entries are sorted by label, not by key: `lowerBack` comes after `adductors` because it is shown
 * as "Back (Lower)". Nothing sorts them later, so a new muscle has to be inserted at its place in
 * the alphabet. A key that looks like a whole number would break this, since JavaScript lists such
 * keys first.
 */
const muscles: OptionTable<Muscle> = {
  abductors: { label: 'Abductors', icon: require('@/assets/made/muscles/abductors.png') },
  abs: { label: 'Abs', icon: require('@/assets/made/muscles/abs.png') },
  adductors: { label: 'Adductors', icon: require('@/assets/made/muscles/adductors.png') },
  lowerBack: { label: 'Back (Lower)', icon: require('@/assets/made/muscles/lowerBack.png') },
  middleBack: { label: 'Back (Middle)', icon: require('@/assets/made/muscles/middleBack.png') },
  bicep: { label: 'Bicep', icon: require('@/assets/made/muscles/bicep.png') },
  calves: { label: 'Calves', icon: require('@/assets/made/muscles/calves.png') },
  chestInner: { label: 'Chest (Inner)', icon: require('@/assets/made/muscles/chestInner.png') },
  chestMid: { label: 'Chest (Mid)', icon: require('@/assets/made/muscles/chestMid.png') },
  chestUpper: { label: 'Chest (Upper)', icon: require('@/assets/made/muscles/chestUpper.png') },
  forearms: { label: 'Forearms', icon: require('@/assets/made/muscles/forearms.png') },
  glutes: { label: 'Glutes', icon: require('@/assets/made/muscles/glutes.png') },
  hamstrings: { label: 'Hamstrings', icon: require('@/assets/made/muscles/hamstrings.png') },
  lats: { label: 'Lats', icon: require('@/assets/made/muscles/lats.png') },
  neck: { label: 'Neck', icon: require('@/assets/made/muscles/neck.png') },
  obliques: { label: 'Obliques', icon: require('@/assets/made/muscles/obliques.png') },
  quads: { label: 'Quads', icon: require('@/assets/made/muscles/quads.png') },
  shoulderFront: { label: 'Shoulder (Front)', icon: require('@/assets/made/muscles/shoulderFront.png') },
  shoulderRear: { label: 'Shoulder (Rear)', icon: require('@/assets/made/muscles/shoulderRear.png') },
  shoulderSide: { label: 'Shoulder (Side)', icon: require('@/assets/made/muscles/shoulderSide.png') },
  traps: { label: 'Traps', icon: require('@/assets/made/muscles/traps.png') },
  triceps: { label: 'Triceps', icon: require('@/assets/made/muscles/triceps.png') },
};

/**
 * Creates a new array with new option objects on every call. Code that compares by reference, such
 * as a memoized selector or component, has to keep the result instead of calling this again.
 */
export const buildMuscle = () => toOptions(muscles);
