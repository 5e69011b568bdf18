import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The day on which a planned meal was eaten: today, or a date from the calendar. */
export const LogToEnum = { Today: 'Today', Calendar: 'Calendar' } as const;
export type LogTo = keyof typeof LogToEnum;

const { anotherDay, today } = strings.mealPlannerStrings.ateThis;

export const AteThisButton = ({ onPress }: { onPress: (logTo: LogTo) => void }) => {
  const color = getButtonLinkTextColor(useTheme());
  return (
    <View style={styles.pill}>
      <Touchable
        hitSlop={{ top: 8, bottom: 8, left: 8 }}
        onPress={() => onPress(LogToEnum.Today)}
        style={styles.today}
        testID={getTestID(TEST_ID.MEAL_PLANNER.ATE_THIS_TODAY)}
      >
        <AnimatedLabel numberOfLines={1} style={[styles.text, { color }]}>
          {today.toUpperCase()}
        </AnimatedLabel>
      </Touchable>
      <View style={styles.divider} />
      <Touchable
        accessibilityLabel={anotherDay}
        hitSlop={{ top: 8, bottom: 8, right: 8 }}
        onPress={() => onPress(LogToEnum.Calendar)}
        style={styles.calendar}
        testID={getTestID(TEST_ID.MEAL_PLANNER.ATE_THIS_CALENDAR)}
      >
        <Image source={mealPlannerImages.calendar} style={[styles.icon, { tintColor: color }]} />
      </Touchable>
    </View>
  );
};

const { lightGray, white } = colorTable.colors;

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    flexShrink: 1,
    height: 36,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: lightGray,
    backgroundColor: white,
  },
  today: { flexShrink: 1, justifyContent: 'center', paddingHorizontal: 16 },
  text: { fontSize: 13, fontWeight: '500' },
  divider: { width: 1, backgroundColor: lightGray },
  calendar: { alignItems: 'center', justifyContent: 'center', width: 44 },
  icon: { width: 18, height: 18 },
});
