import { persist } from '@/feature/training/workoutDef/persist';

test('stores the last 30 loaded definitions and keeps all in the store', () => {
  const dataIds = Array.from({ length: 31 }, (_, index) => 100 - index);
  const slice: any = { dataIds, data: Object.fromEntries(dataIds.map((id) => [id, { id }])) };
  const [ids, data]: any[] = persist.transforms!.map(({ branches: [name], onPersist }) =>
    onPersist(slice[name], name, slice),
  );
  expect(ids).toEqual(dataIds.slice(1));
  expect(Object.keys(data)).toHaveLength(30);
  expect(data).not.toHaveProperty('100');
  expect(Object.keys(slice.data)).toHaveLength(31);
});

test('old data without an order gets the order of its ids', () => {
  expect(persist.migrations?.[12]({ data: { 7: {}, 3: {} } })).toEqual({ data: { 7: {}, 3: {} }, dataIds: [3, 7] });
  expect(persist.migrations?.[12]({ data: { 7: {}, 3: {} }, dataIds: [7, 3] })).toMatchObject({ dataIds: [7, 3] });
});
