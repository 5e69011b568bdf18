import { catchError, map, mergeMap, type Observable } from 'rxjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { backTo, navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, handleServerError } from '@/core/requests/helpers';
import type { Values } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getNutritionGoal } from '@/feature/nutrition/dailyNutrition/actions';
import { showSummaryCustomGoal } from '@/feature/progress/celebration/actions';
import {
  deleteGoal,
  fetchAllGoals,
  fetchGoals,
  saveCustomGoal,
  saveNutritionGoal,
  saveWeightGoal,
  updateAchievedGoals,
  updateGoalProgress,
  updateGoals,
} from '@/feature/progress/goals/actions';
import { changesOfGoal } from '@/feature/progress/goals/macros';
import { getGoalsFromState } from '@/feature/progress/goals/selectors';
import { type GoalRecord, type GoalType, goalTypes } from '@/feature/progress/goals/types';
import { getDailyNutritionData } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const { AddGoal, AllGoals, SessionMain } = RouteNames;

const { errorDelete, errorSave } = strings.dialogs;

/** Returns the action that leads back to the screen from which the user has added or edited the goal. */
const findWay = ({ NavigationService: { selectors } }: Services) => {
  if (selectors.isScreenInRoutes(AllGoals)()) return [backTo(AllGoals)];
  return [selectors.isScreenInRoutes(AddGoal)() ? backTo(SessionMain) : navigateBack()];
};

type Saved = {
  id: number | null;
  userID: number;
  type: GoalType;
  fields: Values;
  /** The saved values as the list of goals contains them. */
  shown: Partial<GoalRecord>;
  /** The text of the goal when its form was opened. */
  seen?: string;
};

/** Shows a saved goal in the loaded list at once, because the reload of the list can fail. */
const showSaved = (
  goal: Partial<GoalRecord>,
  { id, userID, type }: Pick<Saved, 'id' | 'userID' | 'type'>,
  state: RootState,
): Action[] => {
  const held = state.goals.list.byId[userID];
  if (!held) return [];
  if (id) {
    const changed = held.map((one) => (one.id === id ? { ...one, ...goal } : one));
    return [updateGoals(userID, changed)];
  }
  if (!goal.id) return [];
  // A new weight or nutrition goal replaces the existing one.
  const others = held.filter((one) => one.id !== goal.id && (type === goalTypes.custom || one.type !== type));
  return [updateGoals(userID, [{ ...goal, id: goal.id, type }, ...others])];
};

/** Whether a goal has these values. Weights may differ slightly, because the server converts them between units. */
const hasValues = ({ text, ...goal }: Record<string, unknown>, { text: savedText, ...values }: Partial<GoalRecord>) =>
  text === savedText &&
  Object.entries(values).every(
    ([name, value]) => typeof value === 'string' || Math.abs(Number(value ?? 0) - Number(goal[name] ?? 0)) < 0.5,
  );

const save = (
  saved: Saved,
  { getState }: StoreHandle,
  services: Services,
  next: () => Action[] = () => [fetchGoals(saved.userID)],
): Observable<Action> => {
  const { goalService } = services;
  const { id, userID, type, fields, shown, seen } = saved;
  const { text }: Partial<GoalRecord> = fields;
  const add$ = () =>
    goalService.add$(userID, type, fields, {
      mark: getGoalsFromState(getState(), userID).map((goal) => goal.id),
      find$: (known) =>
        goalService.getAllUnderWay$(userID).pipe(
          map((goals) =>
            // `known` may lack an older goal, because the phone's list may be outdated. So compare the values, too.
            goals.find((goal) => goal.type === type && !known.includes(goal.id) && hasValues(goal, shown)),
          ),
        ),
    });
  const change$ = (goalID: number) =>
    text === undefined
      ? goalService.set$(goalID, fields)
      : goalService.setText$(goalID, userID, { seen: { text: seen }, edited: { text } });
  const saved$: Observable<Partial<GoalRecord>> = id
    ? change$(id).pipe(map(() => shown))
    : add$().pipe(map((added) => ({ ...shown, ...added })));
  return saved$.pipe(
    endForm(services, (goal) => [...showSaved(goal, saved, getState()), ...next()], { lead: () => findWay(services) }),
    catchError(handleServerError(errorSave)),
  );
};

const saveCustomGoalEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveCustomGoal),
    mergeMap(({ payload: { id, text, userID } }) => {
      const { seen } = store.getState().goals.customGoal;
      return save({ id, userID, type: goalTypes.custom, fields: { text }, shown: { text }, seen }, store, services);
    }),
  );

/**
 * An edited goal starts again today, at the given weight. The target weight is sent only if the user has changed it, because
 * somebody else may have set another one meanwhile.
 */
const saveWeightGoalEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveWeightGoal),
    mergeMap(({ payload: { id, userID, weightGoal, startWeight } }) => {
      const state = store.getState();
      const { unitWeight } = services.Units.units(state);
      const isChanged = !id || Number(weightGoal) !== Number(state.goals.weightGoal.seen);
      const begin = { startWeight, startDate: getCurrentDate(), unitWeight };
      const fields = isChanged ? { weightGoal, ...begin } : begin;
      const shown = { weightGoal: Number(weightGoal), startWeight: Number(startWeight) };
      return save({ id, userID, type: goalTypes.weight, fields, shown }, store, services);
    }),
  );

const saveNutritionGoalEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveNutritionGoal),
    mergeMap(({ payload: { id, userID, data } }) => {
      const { seen } = store.getState().goals.nutritionGoal;
      const fields = id && seen ? changesOfGoal(seen, data) : data;
      return save(
        { id, userID, type: goalTypes.nutrition, fields, shown: fields as Partial<GoalRecord> },
        store,
        services,
        () => [getNutritionGoal(), fetchAllGoals(userID), getDailyNutritionData()],
      );
    }),
  );

const deleteGoalEpic: Epic = (actions, { getState }, { goalService }) =>
  actions.pipe(
    ofType(deleteGoal),
    mergeMap(({ payload: { id, userID, achieved } }) => {
      const known = getGoalsFromState(getState(), userID).find((goal) => goal.id === id);
      const { progress = 0, text, weightGoal, caloricGoal, proteinGrams, carbsGrams, fatGrams } = known ?? {};
      const seen = { progress, ...(known && { text, weightGoal, caloricGoal, proteinGrams, carbsGrams, fatGrams }) };
      return goalService.delete$(id, userID, achieved ? undefined : seen).pipe(
        mergeMap((): Action[] => [
          // Remove the goal from the store at once, because the reload of the list can fail.
          (achieved ? updateAchievedGoals : updateGoals)(
            userID,
            getGoalsFromState(getState(), userID, achieved).filter((goal) => goal.id !== id),
          ),
          fetchGoals(userID, achieved),
          getNutritionGoal(),
          getDailyNutritionData(),
        ]),
        answerFailure(() => [showInfo(errorDelete)]),
      );
    }),
  );

const updateProgressEpic: Epic = (actions, { getState }, { goalService, NavigationService, User }) =>
  actions.pipe(
    ofType(updateGoalProgress),
    mergeMap(({ payload: { id, userID, progressPercent } }) => {
      const isReached = progressPercent === 100;
      const showsAll = NavigationService.selectors.currentScreenName() === AllGoals;
      const viewed = User.id(getState());
      // Skip the summary if another client was selected meanwhile, because it would seem to be about that client.
      const celebrate = () => (User.id(getState()) === viewed ? [showSummaryCustomGoal()] : []);
      return goalService.setProgress$(id, progressPercent).pipe(
        mergeMap((): Action[] => [
          ...showSaved({ progress: progressPercent }, { id, userID, type: goalTypes.custom }, getState()),
          isReached && showsAll ? fetchAllGoals(userID) : fetchGoals(userID),
          ...(isReached ? [...celebrate(), refreshCalendar()] : []),
        ]),
        // Reload the list after a failure, because the goal may have been deleted.
        catchError(handleServerError(errorSave, [fetchGoals(userID)])),
      );
    }),
  );

export const saveEpics = combineEpics(
  deleteGoalEpic,
  saveCustomGoalEpic,
  saveWeightGoalEpic,
  saveNutritionGoalEpic,
  updateProgressEpic,
);
