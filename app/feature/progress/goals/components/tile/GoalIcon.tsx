import { Image, StyleSheet, View } from 'react-native';
import { getGoalImage, goalImages } from '@/feature/progress/goals/images';

type Props = { type: string; achieved?: string };

export const GoalIcon = ({ type, achieved }: Props) => (
  <View>
    <Image source={getGoalImage(type)} style={styles.icon} />
    {!!achieved && <Image source={goalImages.achieved} style={styles.achieved} />}
  </View>
);

const styles = StyleSheet.create({
  icon: { width: 40, height: 40 },
  achieved: { position: 'absolute', top: -4, right: -6, width: 20, height: 20 },
});
