import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import type { Workout } from '@/common/workouts/types';
import { getDuration } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Icon } from '@/ui/images/icon/Icon';
import Label from '@/ui/text/AnimatedLabel';
import { Sp } from '@/ui/text/Typography';

type Props = {
  workout: Pick<Workout, 'type' | 'duration' | 'media' | 'exercises'>;
  /** True if the workout was ended early. */
  showStartOver: boolean;
  onStartOver?: () => void;
};

export const Duration = ({ workout, showStartOver, onStartOver }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const duration = getDuration(workout);
  return (
    <View style={styles.row}>
      {allowTotalRedesign ? (
        <View style={styles.texts}>
          <Icon icon={icons.farClock} />
          <Sp>{duration}</Sp>
        </View>
      ) : (
        <Label style={styles.text}>{`${strings.workoutPreview.duration} ${duration}`}</Label>
      )}
      {showStartOver && <LinkButton onPress={onStartOver} text={strings.trackerStrings.startOver} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: 16,
  },
  texts: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { fontSize: 15, color: colorTable.colors.labelTextColor },
});
