import { firstValueFrom, of } from 'rxjs';
import { findMealPhoto$ } from '@/feature/nutrition/mealTracker/mealPhotos';

test.each([
  ['has arrived', { hasImage: true }, true, true],
  ['hasn’t', { hasImage: false }, true, false],
  ['may be the previous photo', { hasImage: true }, false, false],
  ['isn’t needed if the meal was deleted', undefined, false, true],
])('a photo upload without a response %s', async (_, meal, isFirst, isSettled) => {
  const meals = meal ? [{ ...meal, mealGuid: 'lunch' }] : [];
  const fileInfo = { attachTo: 5, metaData: { details: { mealGuid: 'lunch' } } };
  const service: any = { getById$: () => of({ nutrition: { meals } }) };
  expect(await firstValueFrom(findMealPhoto$({ fileInfo, isFirst } as any, service))).toBe(isSettled);
});
