/*
 * Tests how a phase is chosen, by its dates or by the `order` field from the server. The date
 * tests first freeze the clock with `at`, since the functions read the current time themselves.
 * The tests by `order` use phases without dates and need no clock.
 */
import {
  checkIfPlanIsCurrent,
  checkPlan,
  currentPhaseDateRange,
  currentPlanPhaseID,
  getNextPlanBut,
  getSelectedPlanId,
  mergeNewPlan,
} from '@/common/programs/phases';
import { PlanType, type TrainingPlanPhase } from '@/common/programs/types';

const phase = (id: number, startDate?: string, endDate?: string, more: Partial<TrainingPlanPhase> = {}) => ({
  id,
  name: `Phase ${id}`,
  startDate,
  endDate,
  planType: PlanType.Regular,
  ...more,
});
const timeOff = { planType: PlanType.TimeOff };
const march = phase(1, '2026-03-01', '2026-03-31');
const phases = [march, phase(2, '2026-04-01', '2026-04-14', timeOff), phase(3, '2026-04-15', '2026-05-15')];

// Restores the real clock, so that a frozen date can't leak into the next test.
afterEach(() => jest.useRealTimers());
/**
 * Months count from 1 here, but from 0 in `Date`, hence the subtraction.
 */
const at = (year: number, month: number, day: number, hour = 9) =>
  jest.useFakeTimers({ now: new Date(year, month - 1, day, hour) });

// On 10 April phase 2 is running, but it is a break, so the next training phase, 3, is selected
// and there is no range.
test.each([
  ['before the first', [2, 1], 1, null],
  ['on its last day', [3, 31], 1, null],
  ['in a break', [4, 10], 3, null],
  ['in the middle', [5, 3], 3, { startDate: '2026-04-15', endDate: '2026-05-15' }],
  ['after the last', [5, 20], 3, null],
] as const)('selects the right phase to show %s', (_when, [month, day], id, range) => {
  at(2026, month, day);
  expect([currentPlanPhaseID(phases), currentPhaseDateRange(phases)]).toEqual([id, range]);
});

test('ignores phases without dates or with an end before their start', () => {
  at(2026, 3, 10);
  expect(currentPlanPhaseID([phase(4), phase(5, '2026-03-20', '2026-03-01'), march])).toBe(1);
  // Phase 5 starts after 10 March and would be picked as the next phase if its reversed dates
  // didn't rule it out.
  expect(currentPlanPhaseID([phase(4), phase(5, '2026-03-20', '2026-03-01')])).toBeNull();
});

test('a reload keeps the selected phase as long as it exists', () => {
  at(2026, 3, 10);
  expect(mergeNewPlan({ selectedPlanID: 3 }, phases).selectedPlanID).toBe(3);
  expect(mergeNewPlan({ selectedPlanID: 9 }, phases).selectedPlanID).toBe(1);
  // `toEqual` ignores the `selectedPlanID` key, which is present but `undefined` here.
  expect(mergeNewPlan(undefined, [phase(4)])).toEqual({ data: [phase(4)], status: { status: 'success' } });
});

test("finds phases by the server's `order`, in upper or lower case, and skips breaks", () => {
  const plans = [
    phase(1, undefined, undefined, { order: 'Previous' }),
    phase(2, undefined, undefined, { order: 'Current', ...timeOff }),
    phase(3, undefined, undefined, { order: 'next' }),
    phase(4, undefined, undefined, { order: 'Current' }),
  ];
  // Without phase 3, the current phase 4 wins over the break 2. Without 4, no current training
  // phase is left, so the next one, 3, follows. The last list holds only the break.
  expect([getNextPlanBut(plans, 3), getNextPlanBut(plans, 4), getNextPlanBut(plans.slice(0, 2), 1)]).toEqual([
    4,
    3,
    null,
  ]);
  expect([checkPlan(plans, 3), checkPlan(plans, 2), checkPlan(plans, 9)]).toEqual([3, undefined, undefined]);
  expect([4, 2].map((id) => checkIfPlanIsCurrent(id, plans))).toEqual([true, false]);

  const choose = (isTrainer: boolean, isSelectedPlanCurrent: boolean, loaded = plans) =>
    getSelectedPlanId(
      { 11: { selectedPlanId: 1, isSelectedPlanCurrent } },
      { data: { plans: loaded }, userId: 11, isTrainer },
    );
  // The selected phase 1 stays for a trainer who chose another phase, and also when no phases are
  // loaded. The other two cases give the current phase, 4.
  expect([choose(true, false), choose(true, true), choose(false, false), choose(false, true, [])]).toEqual([
    1, 4, 4, 1,
  ]);
});
