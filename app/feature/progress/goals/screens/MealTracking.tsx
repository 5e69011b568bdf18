import { Fragment } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { updateGoalMealTracking } from '@/feature/progress/goals/actions';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { SelectableItem } from '@/feature/progress/goals/components/SelectableItem';
import { getNutritionGoalTracking } from '@/feature/progress/goals/selectors';
import { mealTrackingTypes } from '@/feature/progress/goals/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { EditorHeader } from '@/ui/navbar/EditorHeader';

const { goalType, mealTrackingType } = strings.goals;

/** The setting that chooses which meals count towards a nutrition goal. */
export const MealTracking = () => {
  const dispatch = useDispatch();
  const trackingType = useAppSelector(getNutritionGoalTracking);
  return (
    <GoalEditor header={<EditorHeader hideHeaderRight title={goalType.title} />}>
      {Object.values(mealTrackingTypes).map((type) => (
        <Fragment key={type}>
          <SelectableItem
            {...mealTrackingType[type]}
            onPress={() => dispatch(updateGoalMealTracking(type))}
            selected={type === trackingType}
          />
          <ListDivider offset={16} />
        </Fragment>
      ))}
    </GoalEditor>
  );
};
