import { applyMiddleware, combineReducers, createStore } from 'redux';
import { defer, of, throwError } from 'rxjs';
import { inPlace } from '@/core/requests/inPlace';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { fetchRecurringServiceDetails } from '@/feature/purchases/recurringServices/actions';
import { recurringServiceEpics } from '@/feature/purchases/recurringServices/epics';
import { xolCancelRecurringReducer } from '@/feature/purchases/recurringServices/reducer';
import { getRecurringServiceDetails } from '@/feature/purchases/recurringServices/selectors';

test('each service that was opened before stays visible without a connection, and without a loading indicator', () => {
  let isDown = false;
  const loaders: boolean[] = [];
  const answer = <Data>(data: Data) => defer(() => (isDown ? throwError(() => new Error('Network Error')) : of(data)));
  const middleware = createEpicMiddleware(
    servicesWith({
      xolCancelRecurringService: {
        fetchServiceDetails$: ({ recurringServiceId }) => answer({ serviceQuantity: recurringServiceId }),
        fetchClubAccountInvoiceDetails$: () => answer({ PASAmount: 5 }),
      },
    }),
  );
  const store = createStore(
    combineReducers({ xolCancelRecurring: xolCancelRecurringReducer }),
    applyMiddleware(middleware),
  );
  middleware.run(recurringServiceEpics);
  const state = () => store.getState() as unknown as RootState;
  store.subscribe(() => loaders.push(state().xolCancelRecurring.inProgressDetails));
  const open = (id: string) => {
    loaders.length = 0;
    store.dispatch(inPlace(fetchRecurringServiceDetails(id)));
    return [getRecurringServiceDetails(state(), id)?.serviceQuantity, loaders.includes(true), loaders.at(-1)];
  };
  expect(['1', '2'].map(open)).toEqual([
    ['1', true, false],
    ['2', true, false],
  ]);
  isDown = true;
  expect(['1', '2', '3'].map(open)).toEqual([
    ['1', false, false],
    ['2', false, false],
    [undefined, true, false],
  ]);
});
