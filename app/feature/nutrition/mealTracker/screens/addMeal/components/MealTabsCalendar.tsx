import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import {
  setMealTrackingDates,
  setMealTrackingMealType,
  setShowCalendar,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { MealTypeDatePicker } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealTypeDatePicker';
import {
  getMealTrackingDates,
  getMealTrackingMealType,
  getMealTrackingShowCalendar,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { Hideable } from '@/platform/hideable/Hideable';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';

/** The calendar that slides up when the button with the dates is pressed in any tab. */
export const MealTabsCalendar = () => {
  const dispatch = useDispatch();
  return (
    <AnimatedBox
      style={StyleSheet.absoluteFill}
      styleBuilder={slideUp}
      visible={useAppSelector(getMealTrackingShowCalendar)}
    >
      <Hideable accessibilityViewIsModal isHidden={false} role="dialog" style={styles.calendar} takesFocus>
        <MealTypeDatePicker
          dates={useAppSelector(getMealTrackingDates)}
          mealType={useAppSelector(getMealTrackingMealType)}
          onCloseCalendar={() => dispatch(setShowCalendar(false))}
          onDatesPicked={(dates, mealType) => {
            dispatch(setMealTrackingDates(dates));
            dispatch(setMealTrackingMealType(mealType));
          }}
        />
      </Hideable>
    </AnimatedBox>
  );
};

const styles = StyleSheet.create({ calendar: { flex: 1 } });
