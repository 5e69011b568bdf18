import { StyleSheet, View } from 'react-native';
import { RatingButton } from '@/ui/dialogs/nps/RatingButton';

type Props = { rating?: number; setRating: (rating: number) => void };

const scores = Array.from({ length: 11 }, (_, score) => score);

/** Shows all scores in one row, or in several rows on a narrow screen. */
export const RatingButtonSelect = ({ rating, setRating }: Props) => (
  <View style={styles.grid}>
    {scores.map((score) => (
      <RatingButton digit={score} isSelected={score === rating} key={score} onPress={setRating} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
});
