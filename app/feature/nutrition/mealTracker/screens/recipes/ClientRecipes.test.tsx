/*
 * Tests that the search field of the recipe list doesn't disappear between deleting a search term
 * and the response. The test sends actions to a small store in the order in which a user and the
 * server would cause them, and looks for the field after each step.
 */
import { act, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { Status } from '@/core/requests/fetchStatus';
import type { Action } from '@/core/store/action';
import { setClientRecipes, setClientRecipesFetchStatus } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { searchClientRecipes } from '@/feature/nutrition/mealTracker/actions/search';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { ClientRecipesMainContent } from '@/feature/nutrition/mealTracker/screens/recipes/components/ClientRecipesMainContent';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('keeps the search field when a search term without results is deleted', () => {
  // Only the meal tracker's state reacts to actions. The rest stays as `stateOf` built it.
  const store = legacy_createStore((state: any = stateOf('fullClient'), action: any) => ({
    ...state,
    mealTracker: mealTrackerReducer(state.mealTracker, action),
  }));
  const send = (...actions: Action[]) => act(() => actions.forEach(store.dispatch));
  const found = (total: number) => [
    setClientRecipes({ mealTemplates: [], total }),
    setClientRecipesFetchStatus(Status.Success),
  ];
  const findField = () => screen.queryByLabelText(/^search/i);
  renderIn(
    <Provider store={store}>
      <ClientRecipesMainContent />
    </Provider>,
  );
  expect(findField()).toBeNull();
  send(...found(2));
  expect(findField()).not.toBeNull();
  send(searchClientRecipes('x'), ...found(0));
  // The total is still 0 and the term is empty, which looks like a client without recipes until
  // the load is done.
  send(searchClientRecipes(''), setClientRecipesFetchStatus(Status.Loading));
  expect(findField()).not.toBeNull();
  // After the response there are no recipes, so there is nothing to search.
  send(...found(0));
  expect(findField()).toBeNull();
});
