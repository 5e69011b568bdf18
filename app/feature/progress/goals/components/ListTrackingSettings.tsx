import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { ListHint } from '@/feature/progress/goals/components/ListHint';
import { getTrackingTypeString } from '@/feature/progress/goals/goalHelpers';
import type { MealTrackingType } from '@/feature/progress/goals/types';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';

const { track } = strings.nutritionGoalMealPlanner.nutritionGoal.form.fields;

/** The setting that chooses which meals count towards the goal. */
export const ListTrackingSettings = ({ trackingType }: { trackingType: MealTrackingType }) => {
  const dispatch = useDispatch();
  return (
    <>
      <ListItemLink
        onPress={() => dispatch(navigateTo(RouteNames.MealTracking))}
        size={ListItem.Size.Settings}
        testID={TEST_ID.NUTRITION_GOAL_MEAL_PLANNER.TRACK}
        title={track}
        value={getTrackingTypeString(trackingType)}
      />
      <ListDivider offset={16} />
      <ListHint hideDivider text={strings.goals.nutrition.tracking[trackingType]} />
    </>
  );
};
