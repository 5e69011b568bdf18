/*
 * Provides catalogue entries for the rating card, once on its own and once in its window. Both
 * need a Redux store around them, because the card dispatches the rating.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { showNPS } from '@/core/sessionCount/npsEmitter';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { NPS } from '@/ui/dialogs/nps/NPS';
import { NPSCard } from '@/ui/dialogs/nps/NPSCard';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

/**
 * The close callback does nothing, so the card stays in view after a press on close or submit.
 */
const Card = () => (
  <View style={styles.layer}>
    <NPSCard closeNPS={() => undefined} />
  </View>
);

/**
 * `showNPS` just sends a signal, so `NPS` is mounted beside the button to receive it.
 */
const Prompt = () => (
  <View style={styles.row}>
    <PrimaryButton onPress={showNPS} text="Ask for a rating" />
    <NPS />
  </View>
);

const styles = StyleSheet.create({
  layer: { alignItems: 'center', padding: 15, backgroundColor: colorTable.colors.blackWithOpacity },
  row: { alignItems: 'flex-start', paddingHorizontal: 16 },
});

export const entries: CatalogueEntry[] = [
  { title: 'The card', Component: Card },
  { title: 'Above all screens', Component: Prompt },
];
