import {
  getMealsToCopy,
  getMealsToCopyPayload,
  getMealsToTrack,
  getMealsToTrackPayload,
} from '@/common/nutrition/mealRequests';
import { formatTrackMealResponseError, getTrackedMealsByStatus } from '@/common/nutrition/mealResults';
import { formatMealNameBrandAndServing, formatMealSearchTerm, getRecipeMealInfo } from '@/common/nutrition/mealTexts';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import { RefusalCode } from '@/core/server/refusalCodes';

jest.useFakeTimers({ now: new Date(2026, 4, 4, 12, 30) });

test.each([
  ['2026-05-04 04:59:59', 'snacks'],
  ['2026-05-04 05:00:00', 'breakfast'],
  ['2026-05-04 11:00:00', 'lunch'],
  ['2026-05-04 16:00:00', 'snacks'],
  ['2026-05-04 19:30:00', 'dinner'],
  ['2026-05-04', 'snacks'],
])('the default meal at %s is "%s"', (time, name) => {
  expect(getMealTimeframeByDateTime(time)).toBe(name);
});

test('selected templates are logged once on each day, in the order of their selection', () => {
  const selected = [
    { id: 9, multiplier: 2 },
    // This is the guid of a recent meal, not a template's id.
    { id: '5', multiplier: 1 },
    { id: 5, multiplier: 1 },
    { id: 6, multiplier: 1 },
  ];
  const meals = getMealsToTrack(selected, { 5: {}, 9: {} }, 'dinner');
  expect(meals[0]).toEqual({
    mealTemplateId: 9,
    toMealTime: '12:30:00',
    toMealType: 'dinner',
    mode: 'add',
    multiplier: 2,
  });
  const requests = getMealsToTrackPayload(['2026-05-04', '2026-05-06'], meals, 11);
  expect(requests.map(({ userId, toDate, mealTemplateId }) => [userId, toDate, mealTemplateId])).toEqual([
    [11, '2026-05-04', 9],
    [11, '2026-05-04', 5],
    [11, '2026-05-06', 9],
    [11, '2026-05-06', 5],
  ]);
});

test('past meals are copied to the selected time of day, and a whole day to the time of day of its target', () => {
  const past = [{ mealGuid: 'a', fromDate: '2026-05-01 08:00:00' }];
  const [meal] = getMealsToCopy(
    [
      { id: 'a', multiplier: 1.5 },
      { id: 'gone', multiplier: 1 },
    ],
    past,
    'lunch',
  );
  expect(getMealsToCopyPayload(['2026-05-06'], [meal, { ...meal, fromId: 3, name: undefined }], 11)).toEqual([
    {
      userID: 11,
      fromDate: '2026-05-01',
      toDate: '2026-05-06',
      mealGuid: 'a',
      mode: 'add',
      toMealTime: '2026-05-04 12:30:00',
      toName: 'lunch',
      multiplier: 1.5,
    },
    expect.objectContaining({ fromID: 3, toName: 'snacks' }),
  ]);
});

test('groups logged meals by the results of their requests', () => {
  const refused = (code?: number) => formatTrackMealResponseError({ response: { data: { code } } }, code);
  const conflict = refused(RefusalCode.nutritionSourceConflict);
  const done = { status: 'success', meal: 1 } as const;
  expect(getTrackedMealsByStatus([done, conflict, refused(500), refused()])).toEqual({
    successMeals: [1],
    sourceConflicts: [RefusalCode.nutritionSourceConflict],
    errorMeals: [500, undefined],
    hasSuccessMeals: true,
    hasOnlySuccessMeals: false,
    hasSourceConflicts: true,
    hasError: true,
  });
  expect([[done], []].map((results) => getTrackedMealsByStatus(results).hasOnlySuccessMeals)).toEqual([true, false]);
});

test('formats the details of foods and recipes', () => {
  expect(formatMealNameBrandAndServing('Oat drink, plain - Oatly', 1.5, 'cup')).toEqual({
    productName: 'Oat drink, plain',
    brand: 'Oatly',
    wholeNumber: '1 ',
    fraction: '½',
  });
  expect(formatMealNameBrandAndServing('Apple', 33.333333, 'g')).toEqual({
    productName: 'Apple',
    brand: '',
    wholeNumber: '33.33',
    fraction: null,
  });
  expect(getRecipeMealInfo({ mealTypes: ['lunch', 'dinner'], caloriesSummary: 1749.3999999999999 })).toEqual({
    typesString: 'Lunch, Dinner · ',
    timeString: '',
    caloriesString: '1749 Cal',
  });
  expect(getRecipeMealInfo({ cookTime: 10, prepareTime: 5 })).toMatchObject({
    typesString: '',
    timeString: ' · 15 min',
  });
  expect(['  oat   milk ', ' . ', ''].map(formatMealSearchTerm)).toEqual(['oat milk', '', '']);
});
