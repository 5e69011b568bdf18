import { FetchCount } from '@/common/programs/types';
import { planWorkoutsFiltersPersist, planWorkoutsPersist } from '@/feature/training/programs/phases/persist';

test('stores the last 10 loaded plans, each with its first page and without a request status', () => {
  const allIds = Array.from({ length: 11 }, (_, index) => index + 1);
  const workouts = Array.from({ length: FetchCount.Initial + 1 }, (_, id) => ({ id }));
  const plan = { data: workouts, total: 50, status: { status: 'loading' } };
  const slice: any = { allIds, byId: { ...Object.fromEntries(allIds.map((id) => [id, plan])), 99: { total: 0 } } };
  const [ids, byId]: any[] = planWorkoutsPersist.transforms!.map(({ branches: [name], onPersist }) =>
    onPersist(slice[name], name, slice),
  );
  expect(ids).toEqual(allIds.slice(1));
  expect(Object.keys(byId).map(Number)).toEqual(ids);
  expect(byId[2]).toEqual({ data: workouts.slice(0, FetchCount.Initial), total: 50 });
});

test('old data with plans by id is converted, and entries without a plan id are removed', () => {
  const stored = { 12: { total: 1 }, 4: { total: 2 }, undefined: { total: 3 }, inProgress: true };
  const table = { byId: { 4: { total: 2 }, 12: { total: 1 } }, allIds: [4, 12] };
  expect(planWorkoutsPersist.migrations?.[12](stored)).toEqual(table);
  expect(planWorkoutsPersist.migrations?.[12](table)).toEqual(table);
});

test('old filters get default values for missing fields', () => {
  const filters = { 4: { sort: null, duration: 45 }, 5: { equipments: ['band'], sort: 'date' } };
  for (const stored of [{ planWorkoutsFilters: filters }, filters]) {
    expect(planWorkoutsFiltersPersist.migrations?.[6](stored)).toEqual({
      4: { equipments: [], duration: 45, sort: 'name' },
      5: { equipments: ['band'], duration: null, sort: 'date' },
    });
  }
});
