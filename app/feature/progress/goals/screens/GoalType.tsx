import { Fragment, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { updateGoalNutritionType } from '@/feature/progress/goals/actions';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { getNutritionGoal, isConnectedToMealPlan } from '@/feature/progress/goals/selectors';
import { nutritionGoalTypes } from '@/feature/progress/goals/types';
import { useWayOut } from '@/ui/form/useWayOut';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { EditorHeader } from '@/ui/navbar/EditorHeader';

const { goalType: texts } = strings.goals;

/** The choice between the types of nutrition goals. It is applied when the screen closes. */
export const GoalType = () => {
  const dispatch = useDispatch();
  const { goalType } = useAppSelector(getNutritionGoal);
  const isConnected = useAppSelector(isConnectedToMealPlan);
  const [chosen, setChosen] = useState(goalType);

  const close = () => {
    // Do nothing if the type is unchanged, because setting a type replaces the macros that the user has entered.
    if (chosen !== goalType) dispatch(updateGoalNutritionType(chosen));
    dispatch(navigateBack());
  };
  useWayOut(close, chosen !== goalType);
  return (
    <GoalEditor header={<EditorHeader hideHeaderRight onBack={close} title={texts.title} />}>
      {Object.values(nutritionGoalTypes).map((type) => (
        <Fragment key={type}>
          <SelectableItem
            accessibilityRole="radio"
            disabled={isConnected && type !== nutritionGoalTypes.fullMacros}
            onPress={() => setChosen(type)}
            selected={type === chosen}
            size={ListItem.Size.Settings}
            text={texts[type]}
          />
          <ListDivider offset={16} />
        </Fragment>
      ))}
    </GoalEditor>
  );
};
