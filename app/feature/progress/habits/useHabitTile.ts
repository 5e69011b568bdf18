import { useDispatch } from 'react-redux';
import { showPromt } from '@/core/requests/actions';
import { strings } from '@/core/strings/strings';
import { deleteHabit, openEditHabit, openProgressCalendar } from '@/feature/progress/habits/actions';
import { type Habit, PLAN_STATUS, type PlanStatus } from '@/feature/progress/habits/types';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { dialogs, habit: texts, moreMenu } = strings;

/** Returns the props of the habit tiles in a time frame: what a press does, and the menu. */
export const useHabitTile = (status: PlanStatus) => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const isPast = status === PLAN_STATUS.PAST;

  const openProgress = (habit: Habit) => {
    const { id, userID, type, name, customTypeID, startDate, endDate } = habit;
    dispatch(openProgressCalendar({ id, userID, type, name, customTypeID, habit, date: isPast ? endDate : startDate }));
  };
  const askToDelete = ({ id, longestStreak }: Habit) => {
    const { alertText, alertSubText } = texts.track;
    dispatch(
      showPromt(alertText, alertSubText, [
        { text: dialogs.cancel, style: 'cancel' },
        { text: dialogs.delete, style: 'destructive', onPress: () => dispatch(deleteHabit(id, longestStreak > 0)) },
      ]),
    );
  };
  const openMenu = (habit: Habit) => {
    const options = [
      { option: moreMenu.edit, action: () => dispatch(openEditHabit(habit)), hide: isPast },
      { option: texts.list.viewProgress, action: () => openProgress(habit) },
      { option: moreMenu.delete, action: () => askToDelete(habit) },
      { option: moreMenu.cancel },
    ];
    buildActionSheet(options, showActionSheetWithOptions)();
  };
  return { isPast, isUpcoming: status === PLAN_STATUS.UPCOMING, onPress: openProgress, onMenuPress: openMenu };
};
