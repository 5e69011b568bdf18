import isEqual from 'fast-deep-equal';
import { catchError, map, merge, mergeMap, type Observable, tap } from 'rxjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { backTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import {
  answerFailure,
  getErrorResponseData,
  handleServerError,
  isNotThere,
  startWithEndWith,
} from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  addMasterHabit,
  addPortionGuides,
  deleteHabit,
  forgetHabit,
  previewHabitProgress,
  saveCustomHabit,
  saveQuillmoorHabit,
  setPortionGuides,
  updateHabitPlans,
} from '@/feature/progress/habits/actions';
import { type HabitRequest, PLAN_STATUS } from '@/feature/progress/habits/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const { SessionMain } = RouteNames;
const { alreadyScheduledDescription, alreadyScheduledTitle } = strings.habit.error;

export const showSaveError = (title = strings.dialogs.errorAdd, follow: (failure: unknown) => Action[] = () => []) =>
  answerFailure((failure): Action[] => {
    const { deletedMeanwhile } = strings.dialogs;
    const isScheduled = getErrorResponseData(failure)?.code === RefusalCode.habitAlreadyScheduled;
    const dialog = isScheduled
      ? showInfo(alreadyScheduledTitle, alreadyScheduledDescription)
      : showInfo(title, isNotThere(failure) ? deletedMeanwhile : undefined);
    return [dialog, ...follow(failure)];
  });

/**
 * Finds a habit that the server has added although its response got lost. A client can't have the same habit twice at a
 * time, so the name and the schedule identify it.
 */
const findAdded$ = (
  { userID, type, name, customTypeID, startDate, duration, repeatDetail }: HabitRequest,
  { habitsService }: Services,
) =>
  habitsService
    .getList$(userID, startDate > getCurrentDate() ? PLAN_STATUS.UPCOMING : PLAN_STATUS.CURRENT)
    .pipe(
      map(({ habits }) =>
        habits.find(
          (habit) =>
            habit.type === type &&
            (customTypeID ? habit.customTypeID === customTypeID : habit.name === name) &&
            habit.startDate === startDate &&
            habit.duration === duration &&
            isEqual(habit.repeatDetail, repeatDetail),
        ),
      ),
    );

/** Saves a habit, or adds it if it has no id. Then closes the form and the screens that led to it. */
const createSave =
  (services: Services) =>
  (habit: HabitRequest, customName?: { customText?: string }): Observable<Action> => {
    const { habitsService, InfoBlock, QlUsage } = services;
    const saved$: Observable<unknown> = habit.id
      ? habitsService.set$(habit.id, habit)
      : habitsService.add$(habit, { find$: () => findAdded$(habit, services) });
    return saved$.pipe(
      // Confirm a new habit with a message, because a habit that begins later isn't visible yet.
      tap(() => habit.id || InfoBlock.showAddedBlock()),
      endForm(
        services,
        () => {
          const { HABIT_ADD, HABIT_EDIT } = QlUsage.EVENT_ACTION;
          return [
            updateHabitPlans(),
            refreshCalendar(),
            qlUsageThrowEvent(habit.id ? HABIT_EDIT : HABIT_ADD, { type: habit.type, ...customName }),
          ];
        },
        { lead: () => [backTo(SessionMain)] },
      ),
      showSaveError(),
    );
  };

const saveHabitEpic: Epic = (actions, _store, services) => {
  const save = createSave(services);
  return merge(
    actions.pipe(
      ofType(saveCustomHabit),
      mergeMap(({ payload: { currentHabitId, customHabit } }) =>
        save({ ...customHabit, id: currentHabitId ?? undefined }, { customText: customHabit.name }),
      ),
    ),
    actions.pipe(
      ofType(addMasterHabit),
      mergeMap(({ payload: { customType, masterHabit } }) => save(masterHabit, { customText: customType.name })),
    ),
    actions.pipe(
      ofType(addPortionGuides, setPortionGuides),
      mergeMap(({ payload: { habit } }) => save(habit)),
    ),
    actions.pipe(
      ofType(saveQuillmoorHabit),
      mergeMap(({ payload: { currentHabitId, quillmoorHabit } }) =>
        save({ ...quillmoorHabit, id: currentHabitId ?? undefined }),
      ),
    ),
  );
};

const deleteHabitEpic: Epic = (actions, _store, { habitsService, InfoBlock }) =>
  actions.pipe(
    ofType(deleteHabit),
    mergeMap(({ payload: { habitId, wasKept } }) =>
      habitsService.delete$(habitId, wasKept).pipe(
        mergeMap(() => {
          InfoBlock.showDeletedBlock();
          // `forgetHabit` removes the habit from the lists. So the lists can stay visible while they are reloaded.
          return [forgetHabit(habitId), refreshCalendar(), inPlace(updateHabitPlans())];
        }),
        catchError(handleServerError(strings.dialogs.errorDelete)),
        startWithEndWith(previewHabitProgress(true), previewHabitProgress(false)),
      ),
    ),
  );

export const saveEpics = combineEpics(saveHabitEpic, deleteHabitEpic);
