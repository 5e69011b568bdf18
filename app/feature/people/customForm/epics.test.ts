import { applyMiddleware, combineReducers, createStore } from 'redux';
import { throwError } from 'rxjs';
import { addForm } from '@/common/navigation/unsaved';
import { inPlace } from '@/core/requests/inPlace';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { fetchCustomFormDailyItem, saveDailyCustomForm } from '@/feature/people/customForm/actions';
import { customFormEpics } from '@/feature/people/customForm/epics';
import { customFormReducer } from '@/feature/people/customForm/reducer';
import type { DailyCustomForm } from '@/feature/people/customForm/types';

test.each([
  ['is gone when it is opened', false],
  ['stays while the client is filling it in', true],
])('a form that the server has deleted %s', (_what, isUnsaved) => {
  const deleted = { response: { status: 404, data: { code: 404 } } };
  const middleware = createEpicMiddleware(
    servicesWith({
      customFormService: { fetchDailyCustomForm$: () => throwError(() => deleted) },
      User: { getClientContext: () => 11 },
      NavigationService: {},
      QlUsage: {} as any,
    }),
  );
  const store = createStore(combineReducers({ customForm: customFormReducer }), applyMiddleware(middleware));
  middleware.run(customFormEpics);
  const form = { id: {}, entries: 'checkIn_7', screen: undefined, isOverScreens: false };
  const close = addForm({ ...form, isUnsaved: () => isUnsaved, ask: () => undefined, onLeave: () => undefined });
  store.dispatch(saveDailyCustomForm({ id: 7, dailyCustomForm: { status: 'scheduled' } as DailyCustomForm }));
  store.dispatch(inPlace(fetchCustomFormDailyItem(7, '2024-06-05')));
  close();
  expect(7 in store.getState().customForm.dailyCustomForm).toBe(isUnsaved);
});
