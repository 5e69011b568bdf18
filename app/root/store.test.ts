import { mapEntries } from '@/core/persistence/mapEntries';
import { storage } from '@/platform/storage/storage';
import { services } from '@/root/services';
import { persistor, start, store } from '@/root/store';

jest.mock('@/root/epics', () => ({ epics: [] }));

const keep = (slice: string, branches: Record<string, unknown>) => {
  const texts = mapEntries({ ...branches, _persist: { version: 13 } }, (value) => JSON.stringify(value));
  return storage.set(`persist:${slice}`, JSON.stringify(texts));
};

test('a reopened screen shows its stored data before it sends a request', async () => {
  const recent = [{ key: '11/7', item: { exercise: { id: 7 }, bestStats: {}, pastStats: [] } }];
  const way = { routes: [{ key: 'e', name: 'ExerciseDetails', params: { id: 7 } }], index: 0 };
  await keep('exerciseDetails', { recent });
  await keep('workflowState', { byKey: {}, route: { allKeys: ['newVersion'], byKey: { newVersion: way } } });
  await keep('user', { userid: 11, token: { token_type: 'Bearer', access_token: 'mine' } });
  // The phone may report meanwhile that the app is in the foreground. The requests that follow need the user's token.
  jest.spyOn(services.SharedGroupPrefs, 'setAuthFromState').mockResolvedValue(undefined);
  const askedAs: (string | undefined)[] = [];
  const { restoreRest } = persistor;
  jest.spyOn(persistor, 'restoreRest').mockImplementation(() => {
    askedAs.push(services.RequestService.buildHeaders().Authorization);
    return restoreRest();
  });
  await start();
  persistor.stop();
  expect(store.getState().exerciseDetails.recent).toEqual(recent);
  expect(askedAs).toEqual(['Bearer mine']);
});
