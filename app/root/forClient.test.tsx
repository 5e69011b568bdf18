import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { extendPlan } from '@/common/programs/actions';
import { inSessionOf, people, stateOf } from '@/common/testing/people';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { deleteMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { addBodyStats, deleteBodyStats, saveBodyStats } from '@/feature/progress/bodyStats/actions';
import { addFMS } from '@/feature/progress/fms/actions';
import { updateGoalCustom, updateGoalNutrition, updateGoalWeight } from '@/feature/progress/goals/actions';
import { CustomGoal } from '@/feature/progress/goals/screens/CustomGoal';
import { NutritionGoal } from '@/feature/progress/goals/screens/NutritionGoal';
import { WeightGoal } from '@/feature/progress/goals/screens/WeightGoal';
import { completeHabit, deleteDailyHabitItem, reverToScheduledHabit } from '@/feature/progress/habits/actions';
import { schedulePhoto } from '@/feature/progress/photos/actions';
import { addCardio, changeStatus, deleteCardio, saveInputData } from '@/feature/training/cardio/actions';
import { addDailyWorkout, addDailyWorkouts } from '@/feature/training/workoutDef/actions';
import { deleteDailyWorkout, setStatusDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { network } from '@/platform/network/network';
import { places } from '@/root/epics';
import { services } from '@/root/services';
import { reducers } from '@/root/slices';

const CLARA = people.fullClient.profile.id;
const today = getAPIFormattedDate();
const later = getAPIFormattedDate(dayjs().add(1, 'day'));
const trainer = stateOf('trainer');
/**
 * There are two ways to open a client's data: by switching into the client's account, or by opening a single item, such as from
 * a notification.
 */
const ways: Record<string, RootState> = {
  'in a session': inSessionOf(trainer, 'fullClient'),
  'at a single item': { ...trainer, clientContext: { clientID: CLARA } },
};

const workout = { id: 7, workoutID: 3, userID: CLARA, date: today, name: 'Legs', type: 'workoutRegular' } as const;
const anything = {
  ...{ code: 0, id: 7, date: today, exerciseID: 1, userID: CLARA, type: 'full', status: 'scheduled', exercises: [] },
  ...{ dailyWorkouts: [workout], dailyWorkoutIDs: [7], calendar: [], goals: [], plans: [], mealPlanType: 'file' },
};

jest.mock('@/platform/network/network');
jest.mocked(network.isConnected).mockReturnValue(true);
const sent = fakeServer(() => ({ data: anything }));

const start = (state: RootState) => {
  const middleware = createEpicMiddleware(services as Services);
  const store = createStore(combineReducers(reducers), state as any, applyMiddleware(middleware));
  middleware.run(combineEpics(...places.flatMap(([, load]) => load?.() ?? [])));
  sent.length = 0;
  return store;
};

const idsIn = ({ userID, userid, userId, userIDs, dailyWorkouts }: any) =>
  userID ?? userid ?? userId ?? userIDs?.[0] ?? dailyWorkouts?.[0].userID;

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));
const expectForClient = async (path: string) => {
  await settle();
  expect(sent.filter(({ url }) => url.endsWith(path)).map(({ body }) => idsIn(body))).toEqual([CLARA]);
};

type Row = [what: string, path: string, action: Action];
/** The actions that are available on the screen of a single item. */
const ofItems: Row[] = [
  ['ticks a habit', 'habits/setDailyItem', completeHabit(7)],
  ['plans a habit again', 'habits/setDailyItem', reverToScheduledHabit(7)],
  ['deletes a habit’s day', 'habits/deleteDailyItem', deleteDailyHabitItem(7)],
  ['plans body stats', 'bodystats/add', addBodyStats([later])],
  ['saves body stats', 'bodystats/set', saveBodyStats({ id: 7, date: today, bodyMeasures: { waist: 70 } })],
  ['deletes body stats', 'bodystats/delete', deleteBodyStats(7, today)],
  ['ticks a workout', 'dailyWorkout/setStatus', setStatusDailyWorkout({ id: 7, status: 'tracked' })],
  ['ticks an activity', 'dailyCardio/set', changeStatus(7, { status: 'tracked' })],
  ['saves an activity', 'dailyCardio/set', saveInputData(7, { time: 60, status: 'tracked' })],
  ['deletes an activity', 'dailyCardio/delete', deleteCardio(7)],
];
const ofSessions: Row[] = [
  ['plans a workout', 'dailyWorkout/set', addDailyWorkouts(3, [later])],
  ['begins a workout', 'dailyWorkout/set', addDailyWorkout(3, today)],
  ['deletes a workout', 'dailyWorkout/delete', deleteDailyWorkout(7)],
  ['plans an activity', 'dailyCardio/add', addCardio([later], 1)],
  ['plans a movement screen', 'fms/add', addFMS([later])],
  ['plans photos', 'reminder/add', schedulePhoto([later])],
  ['extends a phase', 'trainingPlan/extend', extendPlan(7, 1, 'week')],
  ['deletes a meal plan', 'mealPlan/delete', deleteMealPlan()],
];

const [session, item] = Object.keys(ways);
test.each([
  ...[session, item].flatMap((way) => ofItems.map((row) => [way, ...row] as const)),
  ...ofSessions.map((row) => [session, ...row] as const),
])('%s a trainer %s for the client', async (way, _what, path, action) => {
  start(ways[way]).dispatch(action);
  await expectForClient(path);
});

test.each<[string, ComponentType, Action]>([
  ['custom', CustomGoal, updateGoalCustom({ text: 'Run' })],
  ['weight', WeightGoal, updateGoalWeight({ weightGoal: 70, currentWeight: 75, isWeightTyped: true })],
  ['nutrition', NutritionGoal, updateGoalNutrition({ caloricGoal: 2000, nutritionDeviation: 10 })],
])('a %s goal that a trainer sets is saved for the client', async (_kind, Screen, typed) => {
  const store = start(ways[session]);
  store.dispatch(typed);
  render(
    <Provider store={store}>
      <NavigationContext
        value={
          {
            addListener: () => () => undefined,
            isFocused: () => true,
            setOptions: () => undefined,
            getParent: () => undefined,
          } as any
        }
      >
        <FeatureFlagProvider>
          <Screen />
        </FeatureFlagProvider>
      </NavigationContext>
    </Provider>,
  );
  // Wait until the client's last weight has loaded.
  await settle();
  fireEvent.press(screen.getByText('Add'));
  await expectForClient('goal/add');
});
