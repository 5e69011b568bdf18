import { Portal } from '@gorhom/portal';
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openMealPlanGoalChange } from '@/feature/nutrition/mealPlanner/actions/plan';
import { checkDateForBodystats } from '@/feature/progress/bodyStats/actions';
import {
  deleteGoal,
  openCustomGoal,
  openNutritionGoal,
  openWeightGoal,
  updateGoalProgress,
} from '@/feature/progress/goals/actions';
import { OptionsButton } from '@/feature/progress/goals/components/tile/OptionsButton';
import { PopupSlider } from '@/feature/progress/goals/components/tile/PopupSlider';
import { isConnectedToMealPlan } from '@/feature/progress/goals/selectors';
import { type GoalTileData, goalTypes } from '@/feature/progress/goals/types';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu } = strings;
const { menu } = strings.goals;
const editors: Record<string, typeof openCustomGoal | undefined> = {
  [goalTypes.custom]: openCustomGoal,
  [goalTypes.weight]: openWeightGoal,
  [goalTypes.nutrition]: openNutritionGoal,
};

/** The menu of a goal. An achieved goal can only be deleted. */
export const GoalTileMenu = ({ goal }: { goal: GoalTileData }) => {
  const { id, type, title, achieved, progressBar } = goal;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const userID = useAppSelector(User.getClientContext);
  const isConnected = useAppSelector(isConnectedToMealPlan);
  const [shown, setShown] = useState<'progress' | 'dates'>();
  const close = () => setShown(undefined);

  const openEditor = editors[type];
  const isUnderWay = !achieved;
  const options = [
    {
      option: menu.updateProgress,
      action: () => setShown('progress'),
      hide: !isUnderWay || type !== goalTypes.custom,
    },
    { option: menu.logWeight, action: () => setShown('dates'), hide: !isUnderWay || type !== goalTypes.weight },
    {
      option: moreMenu.edit,
      action: () => openEditor && dispatch(openEditor(id, userID)),
      hide: !isUnderWay || !openEditor,
    },
    {
      option: menu.changeMealPlanGoal,
      action: () => dispatch(openMealPlanGoalChange()),
      hide: !isUnderWay || type !== goalTypes.nutrition || !isConnected,
    },
    {
      option: moreMenu.delete,
      action: () => showDeleteAlert(() => dispatch(deleteGoal(id, userID, !isUnderWay))),
    },
    { option: moreMenu.cancel },
  ];
  return (
    <>
      <OptionsButton of={title} onPress={buildActionSheet(options, showActionSheetWithOptions)} />
      <PopupSlider
        onCancel={close}
        onSave={(progress) => {
          close();
          dispatch(updateGoalProgress(id, userID, progress));
        }}
        saveButtonText={menu.update}
        title={title}
        value={progressBar?.[0]?.progress}
        visible={shown === 'progress'}
      />
      {type === goalTypes.weight && (
        <Portal>
          <CalendarPicker
            dates={[getCurrentDate()]}
            mode={DATE_PICKER_MODE.select}
            onDatesPicked={([date]) => dispatch(checkDateForBodystats(date))}
            onRequestClose={close}
            subtitle={false}
            title={menu.logWeight}
            visible={shown === 'dates'}
          />
        </Portal>
      )}
    </>
  );
};
