import { useStore } from 'react-redux';
import { canRevertToScheduled, currentWorkoutMode, hasDefinition } from '@/common/workouts/dailyWorkouts';
import { getPermissions } from '@/common/workouts/permissions';
import { hasEnteredStats } from '@/common/workouts/stats';
import {
  type DailyWorkout,
  trackerMode,
  type WorkoutExercise,
  WorkoutType,
  workoutStatus,
} from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION, type UsageParams } from '@/core/usage/types';
import { editWorkout } from '@/feature/training/workoutBuilder/actions';
import { BuilderMode, type WorkoutKind } from '@/feature/training/workoutBuilder/types';
import {
  deleteDailyWorkout,
  setPlanChanging,
  setStatusDailyWorkout,
  showSearchExercise,
} from '@/feature/training/workoutTracker/actions';
import { selectEditableState, selectEditableWorkout } from '@/feature/training/workoutTracker/selectors';
import { showDeleteAlert, showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { moreMenu, trackerStrings: texts } = strings;

type Shown = {
  workoutId: number;
  workout?: DailyWorkout;
  isEditing: boolean;
  qlUsageInfo?: UsageParams;
  onEnterStats: (isNew: boolean) => void;
  onMove: () => void;
};

const nothing: Partial<DailyWorkout> = {};

/** Returns the menus for the workout and its exercises, depending on the user's permissions. */
export const useTrackerMenu = ({ workoutId, workout, isEditing, qlUsageInfo, onEnterStats, onMove }: Shown) => {
  const { dispatch, getState } = useStore<RootState>();
  const showActionSheet = useActionSheet();
  const permissions = useAppSelector((state) => getPermissions(state, workout ?? nothing));
  const isPlanChanging = useAppSelector((state) => selectEditableState(workoutId, state)?.isPlanChanging);

  const { TRACKER_MODE_EDIT, TRACKER_MODE_PREVIEW } = trackerMode;
  const mode = currentWorkoutMode(workout ?? nothing, isEditing ? TRACKER_MODE_EDIT : TRACKER_MODE_PREVIEW);
  const edit = permissions.edit[mode];
  const canEdit = edit.ENABLE || edit.CURRENT_DAY_MODE || edit.TRAINING_PLAN_MODE;
  const canRemove = permissions.remove[mode].ENABLE;
  const canMove = permissions.move[mode].ENABLE;

  /**
   * Asks whether a change applies only to this day or also to the training plan. Asks only once while the user edits the
   * workout.
   */
  const callWithEditCheck = (change: (isForPlan: boolean) => void) => {
    const isSettled = edit.ENABLE || isPlanChanging !== undefined || !workout || !hasDefinition(workout);
    if (isSettled) return change(isPlanChanging ?? false);
    const answer = (isForPlan: boolean) => () => {
      // Remember the answer while the user edits the workout, so that later changes don't ask again. Otherwise this
      // isn't needed, because the workout builder saves its own changes.
      if (isEditing) dispatch(setPlanChanging(workoutId, isForPlan));
      change(isForPlan);
    };
    buildActionSheet(
      [
        { option: texts.editTrainingPlan, action: answer(true), disable: !edit.TRAINING_PLAN_MODE },
        { option: texts.customizeThisDayOnly, action: answer(false), disable: !edit.CURRENT_DAY_MODE },
        { option: moreMenu.cancel },
      ],
      showActionSheet,
      texts.wishToEdit,
    )();
  };

  const openBuilder = () =>
    callWithEditCheck((isForPlan) => {
      dispatch(
        editWorkout({
          workoutId,
          // The cast is needed because the edited results can contain typed text. It is safe because the builder never
          // reads the results. It only returns them to the tracker.
          editState: selectEditableWorkout(workoutId)(getState()) as (DailyWorkout & { type: WorkoutKind }) | undefined,
          mode: isForPlan ? BuilderMode.SaveDailyAndDef : BuilderMode.SaveDailyWorkout,
          qlUsageInfo,
        }),
      );
    });

  const remove = () => {
    const event = isEditing ? EVENT_ACTION.WORKOUT_TRACKER_DELETE : EVENT_ACTION.WORKOUT_PREVIEW_DELETE;
    dispatch(qlUsageThrowEvent(event, { type: workout?.type, ...qlUsageInfo }));
    dispatch(deleteDailyWorkout(workoutId));
  };

  const revert = () => dispatch(setStatusDailyWorkout({ id: workoutId, status: workoutStatus.scheduled }));

  const isPlanned = !workout || workout.status === workoutStatus.scheduled;
  const isVideo = workout?.type === WorkoutType.WorkoutVideo;
  const hasStats = hasEnteredStats(workout ?? nothing);
  const hasNoStats = isPlanned || isEditing || isVideo;
  const { fromMaster, fromTrainer } = texts.actionSheetTitle;
  const openMenu = buildActionSheet(
    [
      { option: moreMenu.enterStats, action: () => onEnterStats(true), hide: hasNoStats || hasStats },
      { option: moreMenu.editTrackedStats, action: () => onEnterStats(false), hide: hasNoStats || !hasStats },
      { option: moreMenu.move, action: onMove, hide: isEditing, disable: !canMove },
      { option: strings.workoutDef.edit, action: openBuilder, hide: isVideo, disable: !canEdit },
      {
        option: moreMenu.revertToScheduled,
        // Ask first if the workout has a recorded duration, because the revert deletes it.
        action: () => (workout?.workDuration ? showDiscardAlert(revert) : revert()),
        hide: isEditing || !canRevertToScheduled(workout ?? nothing),
      },
      { option: moreMenu.delete, action: () => showDeleteAlert(remove), disable: !canRemove },
      { option: moreMenu.cancel },
    ],
    showActionSheet,
    canRemove ? (canEdit ? null : fromMaster) : fromTrainer,
  );

  const substitute = ({ def, dailyExerciseID }: WorkoutExercise) => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_SUBSTITUTE));
    dispatch(
      showSearchExercise({
        workoutId,
        singleChoice: true,
        phrase: def.name,
        substituteExId: def.id,
        exerciseExId: dailyExerciseID || def.listTrackingId,
      }),
    );
  };

  return {
    isPlanChanging: isPlanChanging ?? false,
    openMenu,
    openExerciseMenu: (exercise: WorkoutExercise) =>
      callWithEditCheck(
        buildActionSheet(
          [{ option: texts.substitute, action: () => substitute(exercise) }, { option: moreMenu.cancel }],
          showActionSheet,
        ),
      ),
    insertExercise: () => callWithEditCheck(() => dispatch(showSearchExercise({ workoutId, singleChoice: false }))),
  };
};
