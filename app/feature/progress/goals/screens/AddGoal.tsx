import { Fragment } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import { openCustomGoal, openNutritionGoal, openWeightGoal } from '@/feature/progress/goals/actions';
import { AddGoalItem } from '@/feature/progress/goals/components/AddGoalItem';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { findNutritionGoal, findWeightGoal } from '@/feature/progress/goals/selectors';
import { goalTypes } from '@/feature/progress/goals/types';
import { openHabitList } from '@/feature/progress/habits/actions';
import { getIsHabitsEnabled } from '@/feature/progress/habits/selectors';
import { PLAN_STATUS } from '@/feature/progress/habits/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { EditorHeader } from '@/ui/navbar/EditorHeader';

type Row = { type: string; open: () => Action; disabled?: boolean };

/** The list of goal types that a client can add. */
export const AddGoal = ({ route: { params } }: ScreenProps<'AddGoal'>) => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const hasWeightGoal = useAppSelector((state) => findWeightGoal(state, userID) !== undefined);
  const hasNutritionGoal = useAppSelector((state) => findNutritionGoal(state, userID) !== undefined);
  const habit: Row = { type: 'habitGoal', open: () => openHabitList() };
  const habits = useAppSelector(getIsHabitsEnabled) ? [habit] : [];
  const goals: Row[] = [
    { type: goalTypes.custom, open: () => openCustomGoal(undefined, userID) },
    { type: goalTypes.weight, open: () => openWeightGoal(undefined, userID), disabled: hasWeightGoal },
    { type: goalTypes.nutrition, open: () => openNutritionGoal(undefined, userID), disabled: hasNutritionGoal },
  ];
  // Offers only habits if the user plans ahead, because a goal can't begin in the future.
  const isPlanning = params.fromType === PLAN_STATUS.UPCOMING && habits.length > 0;
  const rows = isPlanning ? habits : [...goals, ...habits];
  return (
    <GoalEditor header={<EditorHeader hideHeaderRight title={params.title} />}>
      {rows.map(({ type, open, disabled }) => (
        <Fragment key={type}>
          <ListTouchable disabled={disabled} onPress={() => dispatch(open())}>
            <AddGoalItem disabled={disabled} type={type} />
          </ListTouchable>
          <ListDivider />
        </Fragment>
      ))}
    </GoalEditor>
  );
};
