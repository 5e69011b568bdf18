import { PlanDurationType, PlanType, type TrainingPlanPhase } from '@/common/programs/types';
import { getAvailableDate, getEndDate, preparePlanData } from '@/feature/training/programs/phaseDraft';
import { convertPhaseForRendering, convertPlanForRendering } from '@/feature/training/programs/phaseRendering';

const { Month, NotSpecified, SpecificDate, Week } = PlanDurationType;

const make = (startDate?: string, endDate?: string, more: Partial<TrainingPlanPhase> = {}): TrainingPlanPhase => ({
  id: 1,
  name: 'Base',
  planType: PlanType.Regular,
  startDate,
  endDate,
  ...more,
});

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 2, 31, 9) }));
afterEach(() => jest.useRealTimers());

test.each([
  ['2024-01-01', 2, Week, '2024-01-14'],
  ['2024-03-15', 1, Month, '2024-04-14'],
  ['2024-01-31', 1, Month, '2024-02-28'],
  ['2024-01-01', 1, SpecificDate, undefined],
] as const)('a phase from %s for %s %s ends on %s', (start, duration, type, end) => {
  expect(getEndDate(start, duration, type)).toBe(end);
});

test('a new phase starts after the last one, but never in the past', () => {
  expect(getAvailableDate([make('2026-04-10', '2026-05-07'), make('2026-03-01', '2026-04-09')])).toBe('2026-05-08');
  expect(getAvailableDate([make('2026-03-01', '2026-03-31')])).toBe('2026-04-01');
  expect(getAvailableDate([make('2026-03-01', '2026-03-29'), make()])).toBe('2026-03-31');
});

test.each([
  ['in weeks', make('2026-03-01', '2026-03-14', { duration: 2, durationType: Week }), '2026-05-14'],
  // The clocks change between these days.
  ['in days', make('2026-03-20', '2026-03-30', { duration: 1, durationType: SpecificDate }), '2026-05-11'],
  ['without an end', make(undefined, undefined, { durationType: NotSpecified }), undefined],
])('a copy has the same length as the original phase: %s', (_, phase, endDate) => {
  const startDate = endDate && '2026-05-01';
  expect(preparePlanData(false, '2026-05-01', phase)).toEqual({ ...phase, name: 'Base (copy)', startDate, endDate });
});

test('a phase is described by its duration and its dates', () => {
  const march = make('2026-03-05', '2026-04-01');
  const textOf = (more: Partial<TrainingPlanPhase>) => convertPlanForRendering({ ...march, ...more })?.durationText;
  expect(textOf({ duration: 4, durationType: Week })).toBe('4 weeks (5 Mar 2026 - 1 Apr 2026)');
  expect(textOf({ duration: 1, durationType: SpecificDate })).toBe('(5 Mar 2026 - 1 Apr 2026)');
  expect(textOf({ startDate: undefined })).toBe('Ongoing (no start/end dates)');
  expect(convertPlanForRendering({ ...march, order: 'Next' })?.headerText).toBe('UPCOMING TRAINING PROGRAM');
});

test('on its last day, a phase is both current and expired', () => {
  const lastDay = make('2026-03-01', '2026-03-31');
  const rows = convertPhaseForRendering({ data: [lastDay, { ...lastDay, id: 2 }], selectedPlanID: 2 });
  expect(rows.map(({ isCurrent, isSelected, isLastAndExpired }) => [isCurrent, isSelected, isLastAndExpired])).toEqual([
    [true, false, false],
    [true, true, true],
  ]);
});
