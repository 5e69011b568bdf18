import { catchError, defer, mergeMap, type Observable, of } from 'rxjs';
import { backTo } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { getErrorResponseData, handleServerError, startWithEndWith, traceFailure } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  addMasterHabit,
  addPortionGuides,
  customHabitProgress,
  deleteHabit,
  portionGuidesHabitProgress,
  previewHabitProgress,
  quillmoorHabitProgress,
  saveCustomHabit,
  saveQuillmoorHabit,
  setPortionGuides,
  updateHabitPlans,
} from '@/feature/progress/habits/actions';
import type { HabitRequest } from '@/feature/progress/habits/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const { AddCustomHabit, AddPortionGuides, QuillmoorHabit, SessionMain } = RouteNames;
const { alreadyScheduledDescription, alreadyScheduledTitle } = strings.habit.error;

export const handleErrorSaveHabit = (failure: unknown) => {
  traceFailure(failure);
  const isScheduled = getErrorResponseData(failure)?.code === RefusalCode.habitAlreadyScheduled;
  return of(
    isScheduled ? showInfo(alreadyScheduledTitle, alreadyScheduledDescription) : showInfo(strings.dialogs.errorAdd),
  );
};

type Editor = { route: RouteName; progress: (inProgress: boolean) => Action };
const customEditor: Editor = { route: AddCustomHabit, progress: customHabitProgress };
const portionEditor: Editor = { route: AddPortionGuides, progress: portionGuidesHabitProgress };
const quillmoorEditor: Editor = { route: QuillmoorHabit, progress: quillmoorHabitProgress };

/** Changes the habit if it has an id, or adds it, and closes the editor with all that led to it. */
const save = (
  habit: HabitRequest,
  { route, progress }: Editor,
  { habitsService, NavigationService, QlUsage }: Services,
  customName?: { customText?: string },
): Observable<Action> =>
  defer(() => (habit.id ? habitsService.set$(habit) : habitsService.add$(habit))).pipe(
    mergeMap(() => {
      const { HABIT_ADD, HABIT_EDIT } = QlUsage.EVENT_ACTION;
      // The user may have left the editor before the answer came.
      const isOpen = NavigationService.selectors.currentScreenName() === route;
      return [
        ...(isOpen ? [backTo(SessionMain)] : []),
        updateHabitPlans(),
        refreshCalendar(),
        qlUsageThrowEvent(habit.id ? HABIT_EDIT : HABIT_ADD, { type: habit.type, ...customName }),
      ];
    }),
    catchError(handleErrorSaveHabit),
    startWithEndWith(progress(true), progress(false)),
  );

const saveCustomHabitEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(saveCustomHabit),
    exhaustRepeats(({ payload: { currentHabitId, customHabit } }) =>
      save({ ...customHabit, id: currentHabitId ?? undefined }, customEditor, services, {
        customText: customHabit.name,
      }),
    ),
  );

const addMasterHabitEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(addMasterHabit),
    exhaustRepeats(({ payload: { customType, masterHabit } }) =>
      save(masterHabit, customEditor, services, { customText: customType.name }),
    ),
  );

const savePortionGuidesEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(addPortionGuides, setPortionGuides),
    exhaustRepeats(({ payload: { habit } }) => save(habit, portionEditor, services)),
  );

const saveQuillmoorHabitEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(saveQuillmoorHabit),
    exhaustRepeats(({ payload: { currentHabitId, quillmoorHabit } }) =>
      save({ ...quillmoorHabit, id: currentHabitId ?? undefined }, quillmoorEditor, services),
    ),
  );

const deleteHabitEpic: Epic = (actions, _store, { habitsService, InfoBlock }) =>
  actions.pipe(
    ofType(deleteHabit),
    exhaustRepeats(({ payload: { habitId } }) =>
      habitsService.delete$(habitId).pipe(
        mergeMap(() => {
          InfoBlock.showDeletedBlock();
          return [refreshCalendar(), updateHabitPlans()];
        }),
        catchError(handleServerError(strings.dialogs.errorDelete)),
        startWithEndWith(previewHabitProgress(true), previewHabitProgress(false)),
      ),
    ),
  );

export const saveEpics = combineEpics(
  saveCustomHabitEpic,
  addMasterHabitEpic,
  savePortionGuidesEpic,
  saveQuillmoorHabitEpic,
  deleteHabitEpic,
);
