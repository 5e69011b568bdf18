import { defer, Subject } from 'rxjs';
import { createAction } from '@/core/store/action';
import { markAtOnce } from '@/feature/nutrition/mealTracker/epics/markAtOnce';

const tap = createAction('TAP', (id: number, isMarked: boolean) => ({ payload: { id, isMarked } }));
const show = createAction('SHOW', (id: number, isMarked: boolean) => ({ payload: { id, isMarked } }));

test('a tap that waits for the one before it is sent for the client on whom it was made', () => {
  const taps = new Subject<ReturnType<typeof tap>>();
  const first = new Subject<never>();
  const sent: string[] = [];
  const shown: boolean[] = [];
  let client = 'Clara';
  taps
    .pipe(
      markAtOnce({
        isWanted: ({ payload }) => payload.isMarked,
        isShown: () => !!shown.at(-1),
        show,
        send: () => {
          const owner = client;
          return defer(() => {
            sent.push(owner);
            return first;
          });
        },
        errorText: () => '',
      }),
    )
    .subscribe(({ payload }) => shown.push(payload.isMarked));

  taps.next(tap(1, true));
  taps.next(tap(1, false));
  expect([sent, shown]).toEqual([['Clara'], [true, false]]);
  client = 'Ben';
  first.complete();
  expect(sent).toEqual(['Clara', 'Clara']);
});
