/*
 * Checks what the rules in `persist` keep of the workout library. Of 45 loaded workouts the first
 * 20 remain, the total stays 60, and a library that has no `data` yet comes through unchanged.
 */
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { persist } from '@/feature/training/workoutLibrary/reducer';

test('after a restart a library has its first page, without the status of the last request', async () => {
  const data = Array.from({ length: 45 }, (_, id) => ({ id }));
  const slice = { shared: { data, total: 60, status: configFetchStatus(Status.Loading) }, mine: { total: 0 } };
  const shared = { data: data.slice(0, 20), total: 60 };
  expect(await afterRestart(persist, slice)).toEqual({ shared, mine: { total: 0 } });
});
