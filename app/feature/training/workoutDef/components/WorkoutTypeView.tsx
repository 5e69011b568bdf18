import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import type { WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import Label from '@/ui/text/AnimatedLabel';
import { useLargeText } from '@/ui/text/FontScalingProvider';

type Props = {
  type: WorkoutType;
  /** The text of the link. */
  text: string;
  onPress?: () => void;
};

/** The type of a workout. Next to it is a link with the given text. */
export const WorkoutTypeView = ({ type, text, onPress }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={[styles.row, useLargeText() && styles.lines]}>
      <Label style={styles.type} variant={allowTotalRedesign ? 'sp' : undefined}>
        {strings.workoutPreview.types[type]}
      </Label>
      {text !== '' && <LinkButton onPress={onPress} text={text} textStyle={styles.link} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 44,
    paddingHorizontal: 16,
  },
  // Large text doesn't fit into one line.
  lines: { flexWrap: 'wrap', rowGap: 0 },
  type: { flexShrink: 1, fontSize: 15, color: colorTable.colors.labelTextColor },
  link: { fontSize: 15, fontWeight: '500' },
});
