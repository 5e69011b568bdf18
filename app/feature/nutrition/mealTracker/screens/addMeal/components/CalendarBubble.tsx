import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { mealNames } from '@/common/nutrition/mealTimeframes';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { setShowCalendar } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { getMealTrackingMealType } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { useDaysTitle } from '@/feature/nutrition/mealTracker/useDaysTitle';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows the dates and the type for which meals are added. A press opens the calendar to change them. */
export const CalendarBubble = () => {
  const dispatch = useDispatch();
  const days = useDaysTitle();
  const { label } = mealNames[useAppSelector(getMealTrackingMealType)];
  return (
    <Touchable
      hitSlop={8}
      onPress={() => dispatch(setShowCalendar(true))}
      style={styles.bubble}
      testID={getTestID(TEST_ID.MEAL_TABS.OPEN_CALENDAR)}
    >
      <AnimatedLabel numberOfLines={1} style={[styles.text, styles.dates]}>{`${days},`}</AnimatedLabel>
      <AnimatedLabel style={styles.text}>{label}</AnimatedLabel>
    </Touchable>
  );
};

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  bubble: {
    flexDirection: 'row',
    gap: 4,
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: white,
  },
  text: { fontSize: 17, fontWeight: '500', color: white },
  dates: { flexShrink: 1 },
});
