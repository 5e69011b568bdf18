import { applyMiddleware, combineReducers, createStore } from 'redux';
import { defer, of, throwError } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import {
  cancelRecurringService,
  cancelRecurringServiceAutoRenew,
  fetchRecurringServiceDetails,
  setRecurringServices,
} from '@/feature/purchases/recurringServices/actions';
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

test('a refusal with an empty message still gives a reason', async () => {
  const shown: (string | undefined)[] = [];
  const refusal = Object.assign(new Error('Refused'), { response: { status: 406, data: { message: '' } } });
  const middleware = createEpicMiddleware(
    servicesWith({ xolCancelRecurringService: { cancelAutoRenew$: () => throwError(() => refusal) } as any }),
  );
  const store = createStore((_: unknown, action: Action) => {
    if (showInfo.match(action)) shown.push(action.payload.message);
    return {};
  }, applyMiddleware(middleware));
  middleware.run(recurringServiceEpics);
  store.dispatch(cancelRecurringServiceAutoRenew({ recurringServiceId: '1' }));
  expect(shown).toEqual([strings.recurringServiceStrings.somethingWentWrong]);
});

test('a cancelled service leaves the list at once, also if the list can’t be loaded again', async () => {
  const middleware = createEpicMiddleware(
    servicesWith({
      NavigationService: { selectors: { getSnapshot: () => undefined } } as any,
      persistor: {} as any,
      xolCancelRecurringService: {
        fetchAllServices$: () => of([{ recurringServiceId: '1' }]),
        fetchServiceDetails$: () => of({}),
        cancelRecurringService$: () => of({}),
        fetchServices$: () => throwError(() => new Error('Network Error')),
      } as any,
    }),
  );
  const store = createStore(
    combineReducers({ user: () => stateOf('clubClient').user, xolCancelRecurring: xolCancelRecurringReducer }),
    applyMiddleware(middleware),
  );
  middleware.run(recurringServiceEpics);
  const recurringServices = ['1', '2'].map((recurringServiceId) => ({ recurringServiceId, serviceItem: 'Training' }));
  store.dispatch(setRecurringServices({ recurringServices, hasMore: false }));
  store.dispatch(cancelRecurringService({ recurringServiceId: '1' } as any));
  await new Promise((resolve) => setTimeout(resolve, 20));
  const { recurringServicesData } = store.getState().xolCancelRecurring;
  expect(recurringServicesData.services.map((one) => one.recurringServiceId)).toEqual(['2']);
});
