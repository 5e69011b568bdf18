import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Progress } from '@/ui/slider/Progress';
import { Slider } from '@/ui/slider/Slider';
import { SoundCueVolumeRange } from '@/ui/slider/SoundCueVolumeRange';
import { StarRating } from '@/ui/slider/stars/StarRating';
import { P } from '@/ui/text/Typography';

const { dark, orange1, white } = colorTable.colors;

const Sliders = () => {
  const [percent, setPercent] = useState(40);
  return (
    <View style={styles.page}>
      <P>{percent} % of the maximum</P>
      <Slider maximumValue={100} minimumValue={0} onValueChange={setPercent} step={1} value={percent} />
      <Slider maximumValue={30} minimumTrackTintColor={orange1} minimumValue={1} step={1} value={12} />
      <P>Volume of the voice in workouts</P>
      <SoundCueVolumeRange />
      <SoundCueVolumeRange rangeSliderProps={{ thumbSize: 8, trackHeight: 3 }} />
    </View>
  );
};

const Upload = () => {
  const theme = useTheme();
  const [progress, setProgress] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setProgress((done) => (done >= 1 ? 0 : done + 0.01)), 60);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={styles.page}>
      <Progress progress={progress} theme={theme} width={280} />
      <Progress progress={0.5} width={280} />
    </View>
  );
};

const Rating = () => {
  const [rating, setRating] = useState(0);
  return (
    <View style={styles.rating}>
      <StarRating onRatingCallback={setRating} />
      <P style={styles.thanks}>{rating ? `Thanks for your ${rating}!` : 'How was your workout?'}</P>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { gap: 16, paddingHorizontal: 16 },
  rating: { gap: 8, padding: 16, alignItems: 'center', backgroundColor: dark },
  thanks: { color: white },
});

export const entries: CatalogueEntry[] = [
  { title: 'Sliders', Component: Sliders },
  { title: 'Progress', Component: Upload },
  { title: 'Rating', Component: Rating },
];
