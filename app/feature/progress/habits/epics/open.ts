import { map, mergeMap } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { inPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  closeHabit,
  getCustomHabitList,
  getDailyItemHabitByID,
  openAddPortionGuides,
  openCustomHabit,
  openEditHabit,
  openHabitList,
  openMasterHabit,
  openPastPlansAndGoals,
  openPreviewHabit,
  openQuillmoorHabit,
  openUpcomingPlans,
  resetCustomHabit,
  updateCustomHabit,
} from '@/feature/progress/habits/actions';
import { isPortionGuide } from '@/feature/progress/habits/portions';
import { HABIT_TYPES } from '@/feature/progress/habits/types';

/** The form of an existing habit slides up, the form of a new habit comes from the side. */
const existing = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
const fresh = { type: TRANSITION_TYPES.SLIDE_HORIZONTAL };

const openHabitListEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openHabitList),
    map(() => navigateTo(RouteNames.HabitList)),
  );

const openCustomHabitEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openCustomHabit),
    mergeMap(({ payload: { habit } }) => [
      resetCustomHabit(),
      habit ? updateCustomHabit(habit) : getCustomHabitList(User.getClientContext(getState())),
      navigateTo(RouteNames.AddCustomHabit, { id: habit?.id, transition: habit ? existing : fresh }),
    ]),
  );

const openMasterHabitEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMasterHabit),
    mergeMap(({ payload: { customType } }) => [
      resetCustomHabit(),
      navigateTo(RouteNames.AddCustomHabit, { id: undefined, customType, transition: fresh }),
    ]),
  );

const closeHabitEpic: Epic = (actions) =>
  actions.pipe(
    ofType(closeHabit),
    map(() => navigateBack()),
  );

const openAddPortionGuidesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openAddPortionGuides),
    map(({ payload: { habit } }) =>
      navigateTo(RouteNames.AddPortionGuides, { habit, transition: habit.id ? existing : fresh }),
    ),
  );

const openQuillmoorHabitEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openQuillmoorHabit),
    map(({ payload: { habitType, habit } }) =>
      navigateTo(RouteNames.QuillmoorHabit, { habitType, habit, transition: habit ? existing : fresh }),
    ),
  );

const openEditHabitEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openEditHabit),
    map(({ payload: { habit } }) => {
      if (habit.type === HABIT_TYPES.customHabit) return openCustomHabit(habit);
      return isPortionGuide(habit.type) ? openAddPortionGuides(habit) : openQuillmoorHabit(habit.type, habit);
    }),
  );

const openPreviewHabitEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openPreviewHabit),
    mergeMap(({ payload: { id, date } }) => [
      inPlace(getDailyItemHabitByID(User.getClientContext(getState()), id)),
      navigateTo(RouteNames.PreviewHabit, { id, date, transition: existing }),
    ]),
  );

const openUpcomingHabitPlansEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openUpcomingPlans),
    map(() => navigateTo(RouteNames.UpcomingHabits)),
  );

const openPastHabitGoalPlansEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openPastPlansAndGoals),
    map(() => navigateTo(RouteNames.PastHabitsGoals)),
  );

export const openEpics = combineEpics(
  openHabitListEpic,
  openCustomHabitEpic,
  openMasterHabitEpic,
  closeHabitEpic,
  openAddPortionGuidesEpic,
  openQuillmoorHabitEpic,
  openEditHabitEpic,
  openPreviewHabitEpic,
  openUpcomingHabitPlansEpic,
  openPastHabitGoalPlansEpic,
);
