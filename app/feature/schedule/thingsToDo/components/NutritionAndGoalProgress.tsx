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
  /** The name of the nutrient. */
  typeText: string;
  size?: number;
  goalData: NutrientGoalProgress | null;
  /** The filled part of the ring, from 0 to 1. */
  value: number;
  /** How much of the nutrient the client has eaten on this day, as text. */
  label: string;
  percentage: number;
  /** True if `percentage` tells how much the client has eaten above the goal. The text then gets a plus sign. */
  showDeviation?: boolean;
};

/** A ring that shows how much of a nutrient the client has eaten, compared with the goal. Renders nothing without a goal. */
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
  // Overlaps the lower edge of the ring.
  badge: { marginTop: -10, paddingVertical: 1, paddingHorizontal: 6, borderRadius: 8 },
});
