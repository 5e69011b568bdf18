/*
 * Provides samples of the serving components for the catalogue, each as a title with a component.
 * The first sample works in full: its links open the real sheet, and a saved number returns to its
 * state and changes the text. The other two are static and show the available styles and sizes.
 */
import { Portal } from '@gorhom/portal';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFractionStrings } from '@/common/nutrition/fractions';
import { useTheme } from '@/common/theme/theme';
import { createServingStyle } from '@/feature/nutrition/mealTracker/components/serving/createServingStyle';
import {
  FoodVerifiedBadge,
  VerifiedBadgeSize,
} from '@/feature/nutrition/mealTracker/components/serving/FoodVerifiedBadge';
import { RecipeServingPicker } from '@/feature/nutrition/mealTracker/components/serving/RecipeServingPicker';
import { ServingFractionsPickerSheet } from '@/feature/nutrition/mealTracker/components/serving/ServingFractionsPickerSheet';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { P } from '@/ui/text/Typography';

const Picker = () => {
  const [servings, setServings] = useState(2.5);
  // Splits the number for the text of the first link, which therefore follows each saved change.
  const { wholeNumber, fraction } = getFractionStrings(servings);
  // Both links write to the same state. The second passes no `selectedServing`, so its sheet
  // starts at zero, but saving there changes the text of the first. `Portal` renders the sheet
  // outside this column, so the column's padding and alignment don't affect it.
  return (
    <View style={styles.column}>
      <RecipeServingPicker
        onServingChange={setServings}
        originalServing={4}
        recommendedServing={1.5}
        selectedServing={servings}
        text={`${wholeNumber}${fraction} servings`}
      />
      <RecipeServingPicker onServingChange={setServings} text="Start from nothing" />
      <Portal>
        <ServingFractionsPickerSheet />
      </Portal>
    </View>
  );
};

/**
 * Shows the normal and the large bubble, each with plain text and with a fraction. `disabled` only
 * adds opacity, so it is combined with another style.
 */
const Bubbles = () => {
  const { styles: serving } = useTheme(createServingStyle);
  // The shared style fixes only the height of a bubble, so the width comes from here.
  return (
    <View style={styles.row}>
      <View style={[serving.bubble, styles.bubble]}>
        <AnimatedLabel style={serving.text}>40 g</AnimatedLabel>
      </View>
      <View style={[serving.bubble, styles.bubble, serving.disabled]}>
        <AnimatedLabel style={serving.fractionText}>½</AnimatedLabel>
      </View>
      <View style={[serving.largeBubble, styles.bubble]}>
        <AnimatedLabel style={serving.largeText}>40 g</AnimatedLabel>
      </View>
      <View style={[serving.largeBubble, styles.bubble]}>
        <AnimatedLabel style={serving.largeFractionText}>½</AnimatedLabel>
      </View>
    </View>
  );
};

/**
 * Goes through the values of `VerifiedBadgeSize` in the order of their declaration, so a new size
 * appears here without a change.
 */
const Badges = () => (
  <View style={styles.row}>
    {Object.values(VerifiedBadgeSize).map((size) => (
      <View key={size} style={styles.food}>
        <P>Apple</P>
        <FoodVerifiedBadge size={size} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'flex-start', gap: 16, paddingHorizontal: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  bubble: { width: 64 },
  food: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Picking servings', Component: Picker },
  { title: 'Serving bubbles', Component: Bubbles },
  { title: 'Verified foods', Component: Badges },
];
