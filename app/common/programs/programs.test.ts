/*
 * Checks the rules by which a client's programs are ordered, hidden and made editable, and which
 * phase is picked from them. The first tests call the pure functions with programs built by
 * `program`; the selector test runs the same filtering and sorting on a store state and then
 * follows the first program to its phases. The fixtures `custom`, `core` and `onDemand` are shared
 * between tests, so copy them before changing a field.
 */
import { deletePlan, fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { getNullScreenText } from '@/common/programs/getNullScreenText';
import { filterUserPrograms, sortUserPrograms, userProgramConfig } from '@/common/programs/programs';
import { getCoreUserProgram, getSelectedPhase } from '@/common/programs/selectors';
import { DurationType, PlanType, SubscribeType, type UserProgram } from '@/common/programs/types';
import { stateOf } from '@/common/testing/people';

const { Core, Addon } = SubscribeType;
/**
 * Builds a phased add-on whose `userProgramID` equals its `id`. `fields` is spread last, so an
 * explicit `undefined` removes a default; that is how `custom` becomes a program for one client.
 */
const program = (id: number, name: string, fields: Partial<UserProgram> = {}): UserProgram => ({
  id,
  name,
  userProgramID: id,
  subscribeType: Addon,
  durationType: DurationType.Phased,
  ...fields,
});
const custom = program(1, 'For Ben', { userProgramID: undefined, subscribeType: undefined });
const core = program(2, 'Zone training', { subscribeType: Core });
const onDemand = program(3, 'Alpha', { durationType: DurationType.OnDemand });

test("sorts programs: the core program, the client's own, then the added ones by name", () => {
  const stored = [program(4, 'yoga'), onDemand, program(5, 'Yoga'), custom, program(6, 'Beta'), core];
  // Read before and after sorting, since sorting in place would reorder the array that the caller
  // still holds.
  const names = () => stored.map(({ name }) => name);
  const before = names();
  // The ranks are 0 for `core`, 1 for `custom` and 2 for the others. Within rank 2, on-demand
  // programs come last, so Alpha follows Yoga. "yoga" and "Yoga" are equal in upper case and keep
  // their stored order.
  expect(sortUserPrograms(stored).map(({ name }) => name)).toEqual([
    'Zone training',
    'For Ben',
    'Beta',
    'yoga',
    'Yoga',
    'Alpha',
  ]);
  expect(names()).toEqual(before);
  expect(sortUserPrograms(undefined)).toEqual([]);
});

test("clients don't see empty programs, apart from the core program if there is no other", () => {
  const empty = [onDemand, core, custom].map((one) => ({ ...one, isEmpty: true }));
  const idsFor = (isTrainer: boolean, userPrograms?: UserProgram[]) =>
    filterUserPrograms({ userPrograms, isTrainer }).map(({ id }) => id);
  expect(idsFor(true, empty)).toEqual([3, 2, 1]);
  expect(idsFor(false, empty)).toEqual([2]);
  // One program with content is enough to hide the empty core program.
  expect(idsFor(false, [...empty, program(7, 'Full')])).toEqual([7]);
  // The slice holds just the on-demand program, so there is no core program to fall back to.
  expect(idsFor(false, empty.slice(0, 1))).toEqual([]);
  expect(idsFor(false)).toEqual([]);
});

test('only trainers can edit a program, and only one made for a single client', () => {
  const plans = [{ id: 1, name: 'Base', planType: PlanType.Regular }];
  const show = (userProgram: UserProgram, isTrainer: boolean, hasWorkouts = true) =>
    userProgramConfig({ userProgram, plans, isTrainer, hasWorkouts });
  // A trainer sees the program even without workouts, since it has to be filled first.
  expect(show(custom, true, false)).toEqual({ visible: true, editable: true, viewAllPhases: true });
  // `core` has the `userProgramID` 2, which marks it as a subscription.
  expect(show(core, true)).toMatchObject({ editable: false });
  expect(show(custom, false)).toEqual({ visible: true, editable: false, viewAllPhases: false });
  expect(show(custom, false, false)).toMatchObject({ visible: false });
});

test.each([
  [false, true, 'workouts', 0, 'No workouts set up yet'],
  [false, false, 'phase', 0, 'No workouts set up yet'],
  [true, true, 'phase', 0, 'No training phases set up yet'],
  [true, false, 'phase', 0, 'No training phase set up yet'],
  [true, true, 'workouts', 0, 'Workouts have not been set up'],
  [true, true, 'workouts', 1, 'No workouts found.\n Change your filters and try again.'],
] as const)(
  'for trainer %s and custom %s, shows the text for no %s with %d filters',
  (isTrainer, isCustom, kind, count, title) => {
    // The last two rows differ only in the number of filters: with 0 the list itself is empty,
    // with 1 the filters may hide its workouts.
    expect(getNullScreenText(isTrainer, isCustom, kind, count).title).toBe(title);
  },
);

test('shows a phase of the first program, also if the phase has no dates', () => {
  const ongoing = { id: 8, name: 'Forever', planType: PlanType.Regular };
  const rest = { id: 7, name: 'Holidays', planType: PlanType.TimeOff };
  const state = {
    ...stateOf('fullClient'),
    userPrograms: {
      programs: { 11: { data: [onDemand, core] } },
      trainingPlans: { byUserID: {}, byUserProgramID: { 2: { data: [rest, ongoing] }, 3: { data: [rest] } } },
    },
  };
  expect(getCoreUserProgram(state)).toBe(core);
  // Sorting moves `core` ahead of `onDemand`, so the phases of program 2 are used and `ongoing` is
  // chosen over the break. In stored order, program 3 would come first, and it has nothing but the
  // break.
  expect(getSelectedPhase(state, 11)).toBe(ongoing);
  // User 12 has no entry, so the lookup ends at the empty phase list.
  expect(getSelectedPhase(state, 12)).toBeUndefined();
});

test('phase actions have their fields next to the type, and workouts are requested page by page', () => {
  expect(deletePlan(12, true, null)).toEqual({ type: 'DELETE_PLAN', planId: 12, moveUp: true, nextPlanId: null });
  expect(fetchTrainingPlanWorkouts().payload).toEqual({ fetchCount: 20 });
});
