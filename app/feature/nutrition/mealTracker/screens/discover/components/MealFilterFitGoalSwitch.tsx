import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setSwapMealShowOnlyMealsFitGoal } from '@/feature/nutrition/mealPlanner/actions/swap';
import { getSwapMealShowOnlyMealsFitGoal } from '@/feature/nutrition/mealPlanner/selectors/swap';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { title, subtitle } = strings.mealTrackerStrings.mealFilters.fitGoalSwitch;

/** The switch that shows only replacement meals that fit the nutrition goal. */
export const MealFilterFitGoalSwitch = () => {
  const dispatch = useDispatch();
  const isOn = useAppSelector(getSwapMealShowOnlyMealsFitGoal);
  return (
    <View>
      <View style={styles.row}>
        <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
        <SwitchTheme
          accessibilityLabel={title}
          onValueChange={() => {
            dispatch(setSwapMealShowOnlyMealsFitGoal(!isOn));
          }}
          testID={TEST_ID.MEALS_FIT_NUTRITION_GOAL.SWITCH}
          value={isOn}
        />
      </View>
      <ListDivider offset={16} />
      <AnimatedLabel style={styles.subtitle}>{subtitle}</AnimatedLabel>
    </View>
  );
};

const { dark, gray } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, padding: 16 },
  title: { flexShrink: 1, fontSize: 17, color: dark },
  subtitle: { padding: 16, fontSize: 15, color: gray },
});
