import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { persist } from '@/feature/training/workoutTracker/persist';

const migrate = (version: number, stored: object): any => persist.migrations?.[version](stored);

test('stores the last 30 loaded workouts, and also those that are being edited', () => {
  const ids = Array.from({ length: 32 }, (_, index) => index + 1);
  const data = { allIds: ids, byId: Object.fromEntries(ids.map((id) => [id, [{ id }]])) };
  const kept: any = persist.transforms?.[0].onPersist(data, 'data', { data, edit: { 2: {} } });
  expect(kept.allIds).toEqual(ids.slice(2));
  expect(Object.keys(kept.byId).map(Number)).toEqual(ids.slice(1));
});

test('edits and past results of the first version are converted to the current format', () => {
  const sets = [{ setID: 1, reps: 8 }];
  const stored = {
    edit: { 5: [{ id: 5 }], 6: null },
    pastStats: { 5: { 70: [{ stats: [] }, { stats: sets }, { stats: [{ setID: 1, reps: 5 }] }], 71: [] }, 6: null },
    milestone: 3,
  };
  expect(migrate(2, stored)).toEqual({
    edit: { 5: { structural: [{ id: 5 }], editable: [{ id: 5 }] } },
    pastStats: {
      5: { 70: { stats: sets, fetching: false, failed: false }, 71: { stats: [], fetching: false, failed: false } },
    },
    milestone: 3,
  });
});

test('workouts by id are converted to a table, but only once', () => {
  const table = { data: { byId: { 10: ['ten'], 9: ['nine'] }, allIds: [9, 10] } };
  expect(migrate(4, { data: { 10: ['ten'], 9: ['nine'], 8: null } })).toEqual(table);
  expect(migrate(9, { data: { 10: ['ten'], 9: ['nine'] } })).toEqual(table);
  expect(migrate(9, table)).toEqual(table);
});

test('an edit with auto-fill gets a list of the edited exercises', () => {
  const edit = { 1: { autofill: { isEnabled: true } }, 2: { autofill: { editedExericses: { 0: true } } }, 3: {} };
  expect(migrate(11, { edit }).edit).toEqual({
    1: { autofill: { isEnabled: true, editedExericses: {} } },
    2: { autofill: { editedExericses: { 0: true } } },
    3: {},
  });
});

test("after a restart no request is pending, and the user's input is restored", async () => {
  const slice = {
    data: { byId: {}, allIds: [] },
    edit: { 5: { editable: [{ id: 5 }] } },
    progress: { 5: true },
    credit: { inProgress: true, enabled: true },
    pastStats: { 5: { 70: { fetching: true }, 71: { stats: [], fetching: false } } },
  };
  const { progress, credit, ...rest } = slice;
  expect(await afterRestart(persist, slice)).toEqual({ ...rest, pastStats: { 5: { 71: slice.pastStats[5][71] } } });
});
