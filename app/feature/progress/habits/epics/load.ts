import { exhaustMap, filter, from, groupBy, map, mergeMap, switchMap, takeUntil } from 'rxjs';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure, EMPTY, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { fetchGoals } from '@/feature/progress/goals/actions';
import {
  appendHabitPlans,
  appendHabitsListByStatus,
  getCurrentHabitsGoals,
  getCustomHabitList,
  getHabitsListByStatus,
  getMasterHabitList,
  habitPlansLoadingMore,
  habitPlansProgress,
  masterHabitProgress,
  setHabitPlans,
  storeCustomTypeList,
  storeMasterTypeListByIDs,
  updateHabitPlans,
} from '@/feature/progress/habits/actions';
import { getHabitPlansByStatus } from '@/feature/progress/habits/selectors';
import { PLAN_STATUS } from '@/feature/progress/habits/types';

const PAGE = 20;

const getCustomHabitsDataEpic: Epic = (actions, _store, { habitsService }) =>
  actions.pipe(
    ofType(getCustomHabitList),
    switchMap(({ payload: { userID } }) =>
      habitsService
        .getCustomTypeList$({ type: 'user', userID })
        .pipe(map(storeCustomTypeList), catchFailure(), whileInView(actions)),
    ),
  );

const getMasterHabitListEpic: Epic = (actions, { getState }, { habitsService, User }) =>
  actions.pipe(
    ofType(getMasterHabitList),
    switchMap(() => {
      const userID = User.getClientContext(getState());
      return habitsService.getCustomTypeList$({ type: 'shared', userID }).pipe(
        map((list) => storeMasterTypeListByIDs(userID, list)),
        catchFailure(),
        whileInView(actions),
        startWithEndWith(masterHabitProgress(true), masterHabitProgress(false)),
      );
    }),
  );

/** The lists are those of the user in view, also while an item of another client is open. */
const getHabitsListByStatusEpic: Epic = (actions, { getState }, { habitsService, User }) =>
  actions.pipe(
    ofType(getHabitsListByStatus),
    groupBy(({ payload }) => payload.status),
    mergeMap((asked) =>
      asked.pipe(
        switchMap(({ payload: { status } }) =>
          habitsService.getList$(User.id(getState()), status, 0, status === PLAN_STATUS.CURRENT ? null : PAGE).pipe(
            map(({ habits, total }) => setHabitPlans(status, habits, total)),
            catchFailure(),
            whileInView(actions),
            startWithEndWith(habitPlansProgress(status, true), habitPlansProgress(status, false)),
          ),
        ),
      ),
    ),
  );

const appendHabitsListByStatusEpic: Epic = (actions, { getState }, { habitsService, User }) =>
  actions.pipe(
    ofType(appendHabitsListByStatus),
    groupBy(({ payload }) => payload.status),
    mergeMap((asked) =>
      asked.pipe(
        exhaustMap(({ payload: { status } }) => {
          const { habits, total, inProgress } = getHabitPlansByStatus(getState(), status);
          if (inProgress || habits.length >= (total ?? 0)) return EMPTY;
          const isReloaded = filter(
            ({ payload }: ReturnType<typeof getHabitsListByStatus>) => payload.status === status,
          );
          return habitsService.getList$(User.id(getState()), status, habits.length, PAGE).pipe(
            map((page) => appendHabitPlans(status, page.habits)),
            catchFailure(),
            whileInView(actions),
            takeUntil(actions.pipe(ofType(getHabitsListByStatus), isReloaded)),
            startWithEndWith(habitPlansLoadingMore(status, true), habitPlansLoadingMore(status, false)),
          );
        }),
      ),
    ),
  );

/** A habit that has changed can have moved from one time frame to another. Lists that nobody has seen can wait. */
const updateHabitsPlansEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateHabitPlans),
    mergeMap(() =>
      from(Object.values(PLAN_STATUS)).pipe(
        filter((status) => getHabitPlansByStatus(getState(), status).total !== null),
        map(getHabitsListByStatus),
      ),
    ),
  );

const getCurrentHabitsGoalsEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(getCurrentHabitsGoals),
    mergeMap(() => [getHabitsListByStatus(PLAN_STATUS.CURRENT), fetchGoals(User.id(getState()))]),
  );

export const loadEpics = combineEpics(
  getCustomHabitsDataEpic,
  getMasterHabitListEpic,
  getHabitsListByStatusEpic,
  appendHabitsListByStatusEpic,
  updateHabitsPlansEpic,
  getCurrentHabitsGoalsEpic,
);
