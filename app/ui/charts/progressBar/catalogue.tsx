import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ProgressBar } from '@/ui/charts/progressBar/ProgressBar';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Slider } from '@/ui/slider/Slider';

const { protein, carbs, fat } = colorTable.macroColors;
const { green2, lightGray } = colorTable.colors;

const fullSplit = [
  { progress: 30, color: protein, progressValue: '180g', label: 'Protein', progressLabel: '30' },
  { progress: 40, color: carbs, progressValue: '240g', label: 'Carbs', progressLabel: '40' },
  { progress: 30, color: fat, progressValue: '80g', label: 'Fat', progressLabel: '30' },
];
const proteinOnly = [
  fullSplit[0],
  { progress: 70, color: lightGray, progressValue: '', label: 'Carbs + Fat', progressLabel: '' },
];

const Splits = () => (
  <View style={styles.page}>
    <ProgressBar data={fullSplit} />
    <ProgressBar data={proteinOnly} />
  </View>
);

const Goal = () => {
  const [progress, setProgress] = useState(45);
  return (
    <View style={styles.page}>
      <ProgressBar data={[{ progress, color: green2 }]} />
      <Slider maximumValue={100} minimumValue={0} onValueChange={setProgress} step={1} value={progress} />
    </View>
  );
};

const styles = StyleSheet.create({ page: { gap: 24, paddingHorizontal: 16 } });

export const entries: CatalogueEntry[] = [
  { title: 'What a day’s calories are made of', Component: Splits },
  { title: 'How far a goal is reached', Component: Goal },
];
