import type { Reducer } from 'redux';
import { stateOf } from '@/common/testing/people';
import { unitsChanged } from '@/common/units/actions';
import type { Exercise, ExerciseBestStats, PastStatsDay } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { bodyStat } from '@/feature/progress/bodyStats/actions';
import { bodyStatsReducer } from '@/feature/progress/bodyStats/reducer';
import type { BodyStatEntry } from '@/feature/progress/bodyStats/types';
import { fms } from '@/feature/progress/fms/actions';
import { fmsReducer } from '@/feature/progress/fms/reducer';
import type { FmsRecord } from '@/feature/progress/fms/types';
import { updateGoalNutrition, updateGoalNutritionType, updateGoals } from '@/feature/progress/goals/actions';
import { formatNutritionGoalText, getTileData } from '@/feature/progress/goals/goalHelpers';
import {
  changeCalories,
  changeGrams,
  changePercent,
  changesOfGoal,
  getTotalPercent,
  toNutritionRequest,
} from '@/feature/progress/goals/macros';
import { goalsReducer, NutritionGoalDefaults } from '@/feature/progress/goals/reducer';
import { getTDEE } from '@/feature/progress/goals/tdee';
import type { GoalRecord } from '@/feature/progress/goals/types';
import { exerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { exerciseDetailsReducer } from '@/feature/training/exerciseDetails/reducer';
import { getStats, pastStats, removedStats } from '@/feature/training/workoutTracker/stats/actions';
import { exerciseReducer } from '@/feature/training/workoutTracker/stats/reducer';

const nutrition = (macros: Partial<GoalRecord>): GoalRecord => ({
  id: 1,
  type: 'nutritionGoal',
  caloricGoal: 2000,
  ...macros,
});

test.each([
  ['calories alone', {}, 'Eat 2000 Calories per day', undefined, 'Eat 2000 calories'],
  [
    'a protein target, also when only one of the others is set',
    { proteinPercent: 30, proteinGrams: 150, carbsPercent: 40 },
    'Eat 2000 Calories per day, with at least 150g of protein',
    '30 150g, 70 ',
    'Eat 2000 cals + 150g protein',
  ],
  [
    'a full split without amounts',
    { proteinPercent: 30, carbsPercent: 40, fatPercent: 30 },
    'Eat 2000 Calories per day, with the following macro split',
    '30 0g, 40 0g, 30 0g',
    'Eat 2000 cals + full macros',
  ],
])('the texts of a nutrition goal contain the values that it sets: %s', (_name, macros, title, bar, short) => {
  const goal = nutrition(macros);
  const [tile] = getTileData([goal], 'kg');
  expect(tile.title).toBe(title);
  expect(tile.progressBar?.map(({ progress, progressValue }) => `${progress} ${progressValue}`).join(', ')).toBe(bar);
  expect(formatNutritionGoalText(goal)).toBe(short);
});

test('a weight goal without a target shows no number', () => {
  const [tile] = getTileData([{ id: 1, type: 'weightGoal', startWeight: 80, currentWeight: 75 }], 'kg');
  expect([tile.title, tile.progressBar?.[0].progress]).toEqual(['Weight Goal', 0]);
});

test('the progress to a target weight works in both directions, and stays between 0 and 100 percent', () => {
  const progressOf = (startWeight: number, currentWeight: number) =>
    getTileData([{ id: 1, type: 'weightGoal', weightGoal: 70, startWeight, currentWeight }], 'kg')[0].progressBar?.[0]
      .progress;
  expect([progressOf(80, 75), progressOf(60, 65), progressOf(80, 82), progressOf(80, 69)]).toEqual([50, 50, 0, 100]);
});

describe('macros', () => {
  const full = { caloricGoal: 2400, ...NutritionGoalDefaults.fullMacros };

  test('typed in grams always add up to 100 percent, also after saving', () => {
    for (const [protein, carbs, fat] of [
      [100, 200, 50],
      [33, 33, 33],
      [1, 1, 170],
      [83, 217, 61],
    ]) {
      const typed = changeGrams(changeGrams(changeGrams(full, 'protein', protein), 'carbs', carbs), 'fat', fat);
      expect(typed.caloricGoal).toBe(4 * protein + 4 * carbs + 9 * fat);
      expect(getTotalPercent(typed)).toBe(100);
      const goal = { ...typed, id: 1, inProgress: false, goalType: 'fullMacros', trackingType: 'trackWithQM' } as const;
      expect(getTotalPercent(toNutritionRequest({ ...goal, nutritionDeviation: null }))).toBe(100);
    }
    const none = changeGrams(changeGrams(changeGrams(full, 'protein', 0), 'carbs', 0), 'fat', 0);
    expect(getTotalPercent(none)).toBe(0);
  });

  test('are sent together if one of them was changed, otherwise not at all', () => {
    const seen = { ...full, nutritionDeviation: null, trackingType: 'trackWithQM' } as const;
    expect(changesOfGoal(seen, { ...seen, nutritionDeviation: 5 })).toEqual({ nutritionDeviation: 5 });
    expect(changesOfGoal(seen, { ...seen, caloricGoal: 2000 })).toEqual({ ...full, caloricGoal: 2000 });
  });

  test('follow the percentages and the calories, and unset ones stay unset', () => {
    expect(changePercent(full, 'fat', 40)).toMatchObject({ carbsGrams: 240, caloricGoal: 2400, fatPercent: 40 });
    expect(getTotalPercent(changePercent(full, 'fat', 40))).toBe(110);
    const protein = { caloricGoal: 2400, ...NutritionGoalDefaults.protein };
    expect(changePercent(protein, 'protein', 25)).toMatchObject({ proteinGrams: 150, carbsGrams: null });
    expect(changeCalories(protein, 2000)).toMatchObject({ proteinGrams: 150, proteinPercent: 30, fatPercent: null });
  });

  test('of a new goal type start with its default percentages of the current calories', () => {
    const edited = goalsReducer(undefined, updateGoalNutrition({ ...full, caloricGoal: 2000 }));
    const { nutritionGoal } = goalsReducer(edited, updateGoalNutritionType('protein'));
    expect(nutritionGoal).toMatchObject({ caloricGoal: 2000, proteinGrams: 150, carbsGrams: null, fatPercent: null });
  });
});

test.each([
  ['a woman, in metric units', { sex: 'female', height: 170, activeLevel: 'moderatelyActive' }, 30, 70, 2250],
  ['a man, from texts', { sex: 'male', height: '180', activeLevel: 'lightlyActive' }, 40, '80', 2379],
  ['no activity level', { sex: 'male', height: 180 }, 40, 80, undefined],
  ['neither male nor female', { sex: 'other', height: 180, activeLevel: 'sedentary' }, 40, 80, undefined],
  ['never weighed', { sex: 'male', height: 180, activeLevel: 'sedentary' }, 40, undefined, undefined],
])('the estimate of the calories per day: %s', (_name, profile, age, lastWeight, calories) => {
  const person = stateOf('fullClient');
  const { userid = 0 } = person.user;
  const birthDate = `${new Date().getFullYear() - age}-01-01`;
  const metric = { unitWeight: 'kg', unitBodystat: 'cm' } as const;
  const state = {
    ...person,
    userProfile: { [userid]: { type: 'client', ...profile, birthDate } },
    userSettings: { [userid]: metric },
    clientSummary: { summary: { lastWeight }, inProgress: false },
  } as unknown as RootState;
  expect(getTDEE(state)).toBe(calories);
});

test.each([
  ['goals', goalsReducer, updateGoals(7, [{ id: 1, type: 'weightGoal', weightGoal: 180 }])],
  ['body stats', bodyStatsReducer, bodyStat({ id: 1, bodyMeasures: { bodyWeight: 180 } } as BodyStatEntry)],
  ['movement screens', fmsReducer, fms({ id: 1, exercises: [{ type: 'forwardReach', leftScore: 12 }] } as FmsRecord)],
  [
    'bests of an exercise that was looked at',
    exerciseDetailsReducer,
    exerciseDetails({ id: 1 } as Exercise, { maxWeight: 180 } as ExerciseBestStats, [], 7),
    exerciseDetails(null, {}, []),
  ],
  [
    'what was done in an exercise before',
    exerciseReducer,
    getStats(1, 7),
    pastStats([{ date: '2024-03-05', stats: [{ weight: 180 }] }] as unknown as PastStatsDay[]),
    removedStats(),
  ],
])('a change of units removes values in the old unit: %s', (_name, reducer: Reducer, ...stored: Action[]) => {
  const empty = reducer(undefined, { type: 'START' });
  const held = stored.reduce(reducer, empty);
  expect(held).not.toEqual(empty);
  expect(reducer(held, unitsChanged())).toEqual(empty);
});
