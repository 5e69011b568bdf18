import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { type GoalTileData, goalTypes } from '@/feature/progress/goals/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = Partial<Pick<GoalTileData, 'type' | 'currentProgress'>>;

/** The current value of a goal. A nutrition goal shows none, because its progress starts again each day. */
export const CurrentProgress = ({ type, currentProgress }: Props) =>
  type && type !== goalTypes.nutrition && currentProgress ? (
    <AnimatedLabel style={styles.value}>
      {currentProgress.value}
      <AnimatedLabel style={styles.unit}> {currentProgress.unit}</AnimatedLabel>
    </AnimatedLabel>
  ) : null;

const { dark, gray } = colorTable.colors;

const styles = StyleSheet.create({
  value: { fontSize: 17, lineHeight: 22, textAlign: 'right', color: dark },
  unit: { fontSize: 13, color: gray },
});
