import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { RestIcon } from '@/feature/training/workoutDef/components/RestIcon';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Cp } from '@/ui/text/Typography';

const { inlineRest, inlineRestSuperSet, restFor } = strings.workoutControls;

type Props = {
  /** In seconds. */
  restTime?: number | null;
  /** True to show what the rest is between, such as "between sets", instead of its duration. */
  inline?: boolean;
  superSet?: boolean;
  /** True to use the link colour. */
  interactable?: boolean;
  children?: ReactNode;
};

/** A rest in a workout's list, in the redesigned look. */
export const ExerciseItemRestTime = ({ restTime, inline, superSet, interactable, children }: Props) => {
  const theme = useTheme();
  const color = interactable ? getButtonLinkTextColor(theme) : neutral[400];
  const between = superSet ? inlineRestSuperSet : inlineRest;
  return (
    <View style={[styles.row, !inline && styles.pill]}>
      <RestIcon color={color} />
      <Cp style={{ color }} testID={TEST_ID.WORKOUT_PREVIEW.REST}>
        {inline ? between : `${restFor} ${formatIntervalTimeShort(restTime)}`}
      </Cp>
      {children}
    </View>
  );
};

const { gray, neutral } = colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 40, gap: 8 },
  pill: {
    marginVertical: 8,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    borderRadius: 20,
    backgroundColor: gray[200],
  },
});
