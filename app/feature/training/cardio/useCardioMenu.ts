import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { areStatsAvaialable } from '@/common/workouts/cardioInputs';
import { allowDeleteWorkout } from '@/common/workouts/permissions';
import { workoutStatus } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { deleteCardio, revertToScheduled } from '@/feature/training/cardio/actions';
import { type DailyCardio, statsOf } from '@/feature/training/cardio/types';
import { showDeleteAlert, showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu } = strings;

type Actions = {
  /** Opens the form for the results. Not set if the menu belongs to the form itself. */
  editStats?: () => void;
  changeTarget?: () => void;
};

/** Returns the menu with the actions for an activity, and the date picker to move it. */
export const useCardioMenu = (entry: DailyCardio | undefined, { editStats, changeTarget }: Actions = {}) => {
  const dispatch = useDispatch();
  const allowDelete = useAppSelector((state) => entry !== undefined && allowDeleteWorkout(state, entry));
  const [isMoving, setMoving] = useState(false);
  const showActionSheet = useActionSheet();
  if (!entry) return { openMenu: () => undefined };

  const { id, date, status, targetDetail } = entry;
  const isScheduled = status === workoutStatus.scheduled;
  const hasStats = areStatsAvaialable(entry);
  const revert = () => dispatch(revertToScheduled(id));
  const seen = { ...(isScheduled && { status }), ...statsOf(entry) };
  const openMenu = buildActionSheet(
    [
      {
        option: hasStats ? moreMenu.editTrackedStats : moreMenu.enterStats,
        action: editStats,
        hide: isScheduled || !editStats,
      },
      { option: moreMenu.move, action: () => setMoving(true) },
      {
        option: moreMenu.revertToScheduled,
        action: () => (hasStats ? showDiscardAlert(revert) : revert()),
        hide: isScheduled,
      },
      {
        option: moreMenu.changeTarget,
        action: changeTarget,
        hide: status === workoutStatus.tracked || !targetDetail?.type || !changeTarget,
      },
      {
        option: moreMenu.delete,
        action: () => showDeleteAlert(() => dispatch(deleteCardio(id, seen))),
        hide: !allowDelete,
      },
      { option: moreMenu.cancel },
    ],
    showActionSheet,
  );
  const picker = {
    itemToMove: { date, id, type: CalendarItemType.Cardio },
    onRequestClose: () => setMoving(false),
    visible: isMoving,
  };
  return { openMenu, picker };
};
