/*
 * Tests how `useNewMeal` chooses the stored meal that the form continues, with the real meal
 * reducer in a store from `keepingStore`. The hook looks for entries by the client's ID, so the
 * tests prepare entries, switch the client or mark entries as being sent, and then check which
 * meal comes back. State lives in the store and not in the hook, so a test can unmount the form
 * and render it again on the same data.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { finishSpecificWorkflow, workflowRoute, workflowState } from '@/common/workflow/actions';
import { beginSaving } from '@/common/workflow/saving';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { useNewMeal } from '@/feature/nutrition/mealTracker/screens/logMeal/useNewMeal';
import type { MealData } from '@/feature/nutrition/mealTracker/types';
import { setClientContext } from '@/feature/people/clients/actions/session';
import { clientContextReducer } from '@/feature/people/clients/reducer/clientContext';

/**
 * Has no photo, like the form opened with `{}`, so the form finds nothing to replace and must
 * return exactly these values.
 */
const waiting = { text: 'Porridge', time: '2026-12-24 08:00:00', isPickerOpen: false };

// `11` equals the client's own key, and the other two match through the prefix `11_`. The empty
// rest after `11_` must match as well.
test.each(['11', '11_', '11_file:///documents/taken/soup.jpg'])(
  'restores a meal that another version has stored as %s, and deletes it when the form is closed',
  (name) => {
    const store = keepingStore(stateOf('fullClient'), { mealTracker: mealTrackerReducer });
    store.dispatch(workflowState(`newMeal_${name}`, waiting));
    store.dispatch(workflowRoute(`newMeal_route_${name}`, {} as any));
    const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
    const { result, unmount } = renderHook(() => useNewMeal({}), { wrapper });
    expect(result.current.meal).toEqual(waiting);
    unmount();
    // Closing must remove the values and the route, or an empty meal would leave entries behind.
    expect(store.getState().workflowState).toEqual({ byKey: {}, route: { allKeys: [], byKey: {} } });
  },
);

test('each client has a separate new meal, also if one is opened above the other', () => {
  const store = keepingStore(stateOf('trainer'), {
    mealTracker: mealTrackerReducer,
    clientContext: clientContextReducer,
  });
  // The hook and the route both read this variable while rendering, so `openFor` sets it before
  // anything renders again.
  let mealData: MealData = {};
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationRouteContext value={{ key: 'Meal', name: 'Meal', params: mealData }}>
        {children}
      </NavigationRouteContext>
    </Provider>
  );
  const { result, rerender } = renderHook(() => useNewMeal(mealData), { wrapper });
  const openFor = (client: number, uri: string) => {
    mealData = { photo: { uri, size: { width: 4, height: 3 } } };
    act(() => void store.dispatch(setClientContext(client)));
    rerender({});
    return result.current.meal;
  };
  openFor(11, 'soup');
  act(() => result.current.change({ text: 'Porridge' }));
  expect(openFor(12, 'salad')).toMatchObject({ text: '', photo: { uri: 'salad' } });
  // The photo is the one that this meal began with, so the form keeps the text instead of starting
  // over.
  expect(openFor(11, 'soup')).toMatchObject({ text: 'Porridge', photo: { uri: 'soup' } });
});

test('a new photo starts another meal while the first one is still being sent', () => {
  const store = keepingStore(stateOf('fullClient'), { mealTracker: mealTrackerReducer });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const open = (uri: string) =>
    renderHook(() => useNewMeal({ photo: { uri, size: { width: 4, height: 3 } } }), { wrapper });
  const first = open('soup');
  const { entries } = first.result.current;
  let end = () => {};
  act(() => {
    // From here `findMeal` skips these entries, so the next form gets a key that ends in `_salad`.
    end = beginSaving(entries);
  });
  first.unmount();

  const next = open('salad');
  expect(next.result.current).toMatchObject({ isSaving: false, meal: { photo: { uri: 'salad' } } });
  act(() => {
    end();
    store.dispatch(finishSpecificWorkflow(entries));
  });
  // Finishing the first meal removes only its own entries. The second is still found by its
  // prefix.
  expect(next.result.current.meal.photo?.uri).toBe('salad');
});
