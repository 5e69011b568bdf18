/*
 * Turns the id of a pressed row into the next step and closes the menu first in either case. An
 * ordinary id opens that workout. `NEW_WORKOUT` instead asks for the kind of workout in an action
 * sheet and starts the builder with the menu's days.
 */
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import { menuDates } from '@/feature/schedule/addMenu/selectors';
import { workoutBuilderAddWOD } from '@/feature/training/workoutBuilder/actions';
import { Types } from '@/feature/training/workoutBuilder/types';
import { openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';

/** The id of the row that builds a new workout. */
export const NEW_WORKOUT = -1;

/**
 * Pairs of name and value. The sheet shows the names in this order, and the pressed index finds
 * the value.
 */
const kinds = Object.entries(Types);

/** Returns a handler that opens a workout to schedule it for the menu's days, or builds a new workout for these days. */
export const useSubWorkoutPress = () => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const dates = useAppSelector(menuDates);

  const buildWorkout = () => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.START_MENU_WORKOUT_BUILD_NEW_WOD));
    // The cancel button comes after the last kind, so its index finds no entry in `kinds` and
    // nothing is dispatched.
    showActionSheet(
      {
        title: strings.workoutBuilder.actionSheet.title,
        options: [...kinds.map(([name]) => name), strings.moreMenu.cancel],
        cancelButtonIndex: kinds.length,
      },
      (index) => kinds[index] && dispatch(workoutBuilderAddWOD(kinds[index][1], dates)),
    );
  };

  // -1 is reserved for the new workout, so no real workout may have this id.
  return (id: number) => {
    dispatch(menuClose());
    if (id === NEW_WORKOUT) return buildWorkout();
    dispatch(
      openWorkoutDef({
        id,
        mode: MODES.START_ONLY,
        planId: null,
        userProgramID: null,
        messageID: null,
        qlUsageInfo: null,
        from: FROM.FROM_PLUS_MENU,
      }),
    );
    dispatch(qlUsageThrowEvent(EVENT_ACTION.START_MENU_WORKOUT_PICK_WORKOUT));
  };
};
