import { StyleSheet, View } from 'react-native';
import { type NutrientGoalProgress, NutritionGoalDataTypes } from '@/common/nutrition/goalProgress';
import { colors } from '@/common/theme/colors';
import { strings } from '@/core/strings/strings';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ProgressRing } from '@/ui/list/selectable/ProgressRing';
import { Cp, P, Scp } from '@/ui/text/Typography';

const IDS = TEST_ID.NUTRITION_GOAL;
const { BELOW, OVER, MATCH } = NutritionGoalDataTypes;
const ringColors = { [BELOW]: colors.blue[200], [OVER]: colors.red[200], [MATCH]: colors.green[200] };

type Props = {
  /** What is measured. */
  typeText: string;
  size?: number;
  goalData: NutrientGoalProgress | null;
  /** How much of the ring is filled, 0 to 1. */
  value: number;
  /** The day's amount. */
  label: string;
  percentage: number;
  /** The percentage is over the goal. */
  showDeviation?: boolean;
};

/** How much was eaten of one thing, against its goal. Without a goal there is nothing to show. */
export const NutritionAndGoalProgress = ({
  typeText,
  size = 70,
  goalData,
  value,
  label,
  percentage,
  showDeviation = false,
}: Props) => {
  if (!goalData) return null;
  const color = ringColors[goalData.type];
  return (
    <View style={styles.column} testID={getTestID(IDS.PROGRESS_BAR, typeText)}>
      <View style={{ width: size, height: size }} testID={getTestID(IDS.STAT, `${label}${typeText}`)}>
        <ProgressRing color={color} progress={value} rounded size={size} thickness={5} />
        <View style={styles.texts}>
          <P numberOfLines={1} style={styles.text}>
            {label}
          </P>
          <Cp numberOfLines={1} style={styles.text}>
            {typeText}
          </Cp>
        </View>
      </View>
      <View style={[styles.badge, { backgroundColor: color }]} testID={getTestID(IDS.PERCENTAGE, String(percentage))}>
        <Scp style={styles.text}>{strings.thingsToDo.percent(percentage, showDeviation)}</Scp>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  texts: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  text: { color: colors.neutral[500] },
  // Over the ring's lower edge.
  badge: { marginTop: -10, paddingVertical: 1, paddingHorizontal: 6, borderRadius: 8 },
});
