import type { ParamListBase, StackNavigationState } from '@react-navigation/native';
import { navigateTo } from '@/common/navigation/actions';
import { AppRouter } from '@/common/navigation/appRouter';
import { stateOf } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { ActionStream, type Epic } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { openClientRecipeForm } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { clientRecipesEpic } from '@/feature/nutrition/mealTracker/epics/recipes';
import { openCustomHabit, openMasterHabit } from '@/feature/progress/habits/actions';
import { openEpics } from '@/feature/progress/habits/epics/open';
import type { Habit } from '@/feature/progress/habits/types';
import { openGiftSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { giftCreditsEpics } from '@/feature/purchases/sessionCredits/epics/gift';
import { routes as table } from '@/root/routes';
import { services } from '@/root/services';

type State = StackNavigationState<ParamListBase>;
const config = { routeNames: Object.keys(table), routeParamList: {}, routeGetIdList: {} };
const router = AppRouter({});

const creditsFor = (userID: number) => openGiftSessionCredits({ from: 'clientProfile', selectedClients: [{ userID }] });

/** Otherwise the second action would return to the first form, and close all screens above it. */
test.each<[string, Epic, Action, Action]>([
  ['recipe', clientRecipesEpic, openClientRecipeForm(), openClientRecipeForm(7)],
  ['habit', openEpics, openMasterHabit({ customTypeID: 1, name: 'Walk' }), openCustomHabit({ id: 7 } as Habit)],
  ['client’s credits', giftCreditsEpics, creditsFor(11), creditsFor(12)],
])('opening the form of another %s opens a new screen', (_, epic, ...openings) => {
  const actions = new ActionStream();
  let state = router.getInitialState(config) as State;
  const store = { getState: () => stateOf('trainer'), dispatch: jest.fn() };
  epic(actions, store as never, services as Services).subscribe((action) => {
    if (navigateTo.match(action)) state = router.getStateForAction(state, action, config) as State;
  });
  const keys = openings.map((opening) => {
    actions.next(opening);
    return state.routes[state.index].key;
  });
  expect(keys[0]).not.toBe(keys[1]);
});
