import { ignoreElements, Subject } from 'rxjs';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import { createAction } from '@/core/store/action';
import { DailyNutritionService } from '@/feature/nutrition/dailyNutrition/service';
import { markAtOnce } from '@/feature/nutrition/mealTracker/epics/markAtOnce';

const tap = createAction('TAP', (id: number, isMarked: boolean) => ({ payload: { id, isMarked } }));
const show = createAction('SHOW', (id: number, isMarked: boolean) => ({ payload: { id, isMarked } }));

test('shows a press at once, and a second press for the same client undoes it without waiting', async () => {
  const taps = new Subject<ReturnType<typeof tap>>();
  const answer = later<object>();
  const sent = fakeServer(() => answer.promise);
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  const shown: boolean[] = [];
  let client = 11;
  taps
    .pipe(
      markAtOnce({
        isWanted: ({ payload }) => payload.isMarked,
        isShown: () => !!shown.at(-1),
        show,
        send: ({ payload: { id, isMarked } }) =>
          (isMarked ? service.addFavoriteFood$(client, id) : service.deleteFavoriteFood$(client, id)).pipe(
            ignoreElements(),
          ),
        errorText: () => '',
      }),
    )
    .subscribe(({ payload }) => shown.push(payload.isMarked));

  taps.next(tap(1, true));
  taps.next(tap(1, false));
  client = 12;
  await new Promise(setImmediate);
  expect(shown).toEqual([true, false]);
  expect(sent.map(({ body, isCancelled }) => [body.userID, isCancelled()])).toEqual([
    [11, true],
    [11, false],
  ]);
  answer.give({});
});
