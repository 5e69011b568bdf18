import { type Observable, of, Subject, throwError } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { inPlace, inPlaceOf, switchLoad, withLater } from '@/core/requests/inPlace';
import { type Action, createAction } from '@/core/store/action';

const failed = createAction('FAILED');
const progress = createAction<boolean>('PROGRESS');
const stored = createAction('STORED');

const unanswered = Object.assign(new Error('Network Error'), { isAxiosError: true });
const answer = (status: number) => Object.assign(new Error(), { isAxiosError: true, response: { status, data: {} } });
const all = [progress(true), showInfo('Error'), failed(), progress(false)];

test.each([
  { what: 'nothing without an answer', held: undefined, failure: unanswered, follows: all },
  { what: 'nothing after a refusal', held: undefined, failure: answer(404), follows: all },
  { what: 'something without an answer', held: {}, failure: unanswered, follows: [progress(false)] },
  { what: 'something after a fault of the server’s', held: {}, failure: answer(500), follows: [progress(false)] },
  {
    what: 'something that the server says is gone',
    held: {},
    failure: answer(404),
    follows: [progress(false), failed()],
  },
])('of $what only that is seen which takes nothing away', ({ held, failure, follows }) => {
  const load = (result$: Observable<Action>) => {
    const seen: unknown[] = [];
    const loud = { progress, fail: () => [showInfo('Error'), failed()] };
    result$.pipe(inPlaceOf(held, loud)).subscribe((next) => seen.push(next));
    return seen;
  };
  expect(load(throwError(() => failure))).toEqual(follows);
  expect(load(of(stored()))).toEqual(held ? [progress(false), stored()] : [progress(true), stored(), progress(false)]);
});

test('whoever has read on meanwhile keeps the later pages of a list, and reads nothing twice', () => {
  const rows = (...ids: number[]) => ids.map((id) => ({ id }));
  // Of the first three the second is gone, so the fourth has come up.
  expect(withLater(rows(1, 3, 4), rows(1, 2, 3, 4, 5), 3)).toEqual(rows(1, 3, 4, 5));
});

test('a silent load takes over the loading indicator of the load that it replaces, and hides no other one', () => {
  const load = createAction<number>('LOAD');
  const asks$ = new Subject<ReturnType<typeof load>>();
  const responses = [1, 2, 3].map(() => new Subject<Action>());
  const seen: unknown[] = [];
  const run = (asked: ReturnType<typeof load>) =>
    responses[asked.payload].pipe(inPlaceOf(asked, {}, { progress, fail: () => [showInfo('Error')] }));
  asks$.pipe(switchLoad(progress, run)).subscribe((next) => seen.push(next));
  asks$.next(inPlace(load(0)));
  expect(seen).toEqual([]);
  asks$.next(load(1));
  asks$.next(inPlace(load(2)));
  expect(seen).not.toContainEqual(progress(false));
  responses[2].error(unanswered);
  expect(seen.slice(-2)).toEqual([showInfo('Error'), progress(false)]);
});
