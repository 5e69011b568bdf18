import { applyMiddleware, combineReducers, createStore } from 'redux';
import { of, Subject, throwError } from 'rxjs';
import { addForm } from '@/common/navigation/unsaved';
import { inPlace } from '@/core/requests/inPlace';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  fetchCustomFormDailyItem,
  saveDailyCustomForm,
  setDueCustomForm,
  submitCustomForm,
} from '@/feature/people/customForm/actions';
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

test('submitted answers stay if an older response arrives afterwards', async () => {
  const older = new Subject<Partial<DailyCustomForm>>();
  const middleware = createEpicMiddleware(
    servicesWith({
      customFormService: { fetchDailyCustomForm$: () => older, submitCustomForm$: () => of({}) } as any,
      User: { getClientContext: () => 11 },
      NavigationService: { selectors: { currentScreenKey: () => '', getSnapshot: () => undefined } } as any,
      QlUsage: {} as any,
    }),
  );
  const store = createStore(combineReducers({ customForm: customFormReducer }), applyMiddleware(middleware));
  middleware.run(customFormEpics);
  store.dispatch(fetchCustomFormDailyItem(7, '2024-06-05'));
  store.dispatch(submitCustomForm({ dailyCustomFormID: 7, answers: [], formDate: '2024-06-05' } as any));
  await new Promise(setImmediate);
  older.next({ status: 'scheduled' });
  expect(store.getState().customForm.dailyCustomForm[7]?.status).toBe('tracked');
});

test('a client isn’t reminded of a form that they have just filled in', () => {
  const due = customFormReducer(undefined, setDueCustomForm({ id: 7, date: '2024-06-05' }));
  const save = (status: string) =>
    customFormReducer(due, saveDailyCustomForm({ id: '7', dailyCustomForm: { status } }));
  expect([save('scheduled').due?.id, save('tracked').due]).toEqual([7, null]);
});
