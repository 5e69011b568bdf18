import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { ListHint } from '@/feature/goals/components/ListHint';
import { getTrackingTypeString } from '@/feature/goals/goalHelpers';
import type { MealTrackingType } from '@/feature/goals/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { TEST_ID } from '@/ui/testID/testID';

const { track } = strings.nutritionGoalMealPlanner.nutritionGoal.form.fields;

/** Where the meals come from that count towards the goal. */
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
