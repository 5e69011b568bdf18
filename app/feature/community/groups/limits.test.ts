import { addWithinLimits } from '@/feature/community/groups/addMembers';
import { joinWithinLimits } from '@/feature/community/groups/joinGroup';
import { alert } from '@/platform/alert/alert';

const show = jest.spyOn(alert, 'show').mockReturnValue(undefined);
beforeEach(() => show.mockClear());

test.each([
  ['adds', 150, 50],
  ['asks', 150, 60],
  ['asks', 200, 1],
  ['adds', 201, 5],
  ['adds', 995, 3],
  ['refuses', 995, 4],
  ['refuses', 998, 1],
])('%s if a group of %i members gets %i more', (outcome, members, added) => {
  const onAdd = jest.fn();
  addWithinLimits(members, added, 'Early birds', onAdd);
  const [{ buttons }] = show.mock.calls[0] ?? [{}];
  expect([onAdd.mock.calls.length, buttons?.length]).toEqual(
    { adds: [1, undefined], asks: [0, 2], refuses: [0, 1] }[outcome],
  );
  buttons?.[1]?.onPress?.();
  expect(onAdd).toHaveBeenCalledTimes(outcome === 'refuses' ? 0 : 1);
});

test.each([
  ['joins', 199],
  ['asks', 200],
  ['joins', 201],
  ['joins', 998],
  ['refuses', 999],
])('%s if a group has %i members', (outcome, members) => {
  const onJoin = jest.fn();
  joinWithinLimits(members, 'Early birds', onJoin);
  const [{ buttons }] = show.mock.calls[0] ?? [{}];
  expect([onJoin.mock.calls.length, buttons?.length]).toEqual(
    { joins: [1, undefined], asks: [0, 2], refuses: [0, 1] }[outcome],
  );
});
