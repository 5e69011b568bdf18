/*
 * Checks which text is sent for a meal whose save was still waiting when the app ended. The result
 * depends on three texts: the one before the edit, the edited 'Soup' and the one the server has
 * now.
 */
import { of, Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { addMetaData } from '@/core/queues/sync';
import type { Action } from '@/core/store/action';
import { saveMeal } from '@/feature/nutrition/mealTracker/actions/meal';
import { createUnsavedMeals } from '@/feature/nutrition/mealTracker/epics/unsavedMeals';

const seen = { id: 4, mealGuid: 'lunch', date: '2024-03-05', mealTime: '12:00:00', name: 'lunch' as const, foods: [] };

// In the first row the server still has the text from before the edit, so 'Soup' is sent. In the
// other two it has changed since, so the server's text is kept.
test.each([
  ['is sent', '', '', 'Soup'],
  ["doesn't undo a newer one", '', 'Soup and bread', 'Soup and bread'],
  ["doesn't bring back one that was deleted", 'Salad', '', ''],
])('a text that was left when the app ended %s', (_, before, now, description) => {
  const setMeal$ = jest.fn(() => of({}));
  const getById$ = () => of({ nutrition: { meals: [{ ...seen, description: now }] } });
  const actions = new Subject<Action>();
  const store = { getState: () => stateOf('fullClient'), dispatch: jest.fn() };
  createUnsavedMeals(store, { dailyNutritionService: { getById$, setMeal$ }, User } as any)
    .resume(actions as any)
    .subscribe();
  actions.next(addMetaData(saveMeal({ ...seen, description: 'Soup', seen: { ...seen, description: before } })));
  expect(setMeal$).toHaveBeenCalledWith(expect.objectContaining({ description }));
});
